/*
 * Shows the user inside the raised building: a halo disc and, above it, the dot with its heading.
 * Both get the same moving position and start from the same height, from which the halo is lowered
 * by the thickness of the route's band. The dot does its own smoothing, so the position is passed
 * on as it comes.
 */
import {ELEVATED_OCCLUSION_OPACITY, ROUTE_RIBBON_THICKNESS} from '../sceneStyle';
import type {MovingPosition} from './dotMotion';
import {ElevatedUserDot} from './ElevatedUserDot';
import {UserAccuracyHalo3D} from './UserAccuracyHalo';
import {type HaloInputs, type UserPositionProps, useHaloSource} from './userPosition';

type UserPosition3DProps = UserPositionProps & {
  /** Metres. */
  heightAboveGround: number;
};

/** The user at their height in the building. */
export function UserPosition3D(props: UserPosition3DProps) {
  return (
    <>
      {props.isHaloShown && <MovingHalo {...props} />}
      <ElevatedUserDot
        userPosition={props.position}
        isVisible={props.isDotShown}
        heightAboveGround={props.heightAboveGround}
        occlusionOpacity={ELEVATED_OCCLUSION_OPACITY}
        headingDegrees={props.headingDegrees}
        dotScreenPixels={props.dotScreenPixels}
        dotDiameterMetres={props.dotDiameterMetres}
      />
    </>
  );
}

type MovingHaloProps = HaloInputs & {position: MovingPosition; heightAboveGround: number};

/**
 * Mounted while the halo is shown, so its hook does no work for a hidden one.
 */
function MovingHalo({position, heightAboveGround, ...inputs}: MovingHaloProps) {
  const {ref, data} = useHaloSource(position, inputs);
  // The dot rides on the route's band; the halo lies under it, or the two would flicker.
  const underRibbon = heightAboveGround - ROUTE_RIBBON_THICKNESS;
  // For a dot at 3.4 the top of the halo comes to 3.3 and its bottom to 3.25.
  return <UserAccuracyHalo3D ref={ref} halo={data} heightAboveGround={underRibbon} />;
}
