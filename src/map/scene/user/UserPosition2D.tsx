/*
 * Puts together what the floor plan shows of the user: halo, dot with heading cone, and pulse. All
 * of them start from the same moving position, but the dot and cone follow a smoothed copy of it,
 * while the halo and the pulse are handed the position itself. The flags in the props decide
 * separately which parts are there.
 */
import {Layer} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import type {MovingPosition} from './dotMotion';
import {RecalculatingPulse} from './RecalculatingPulse';
import {UserAccuracyHalo2D} from './UserAccuracyHalo';
import {HEADING_CONE_STYLE, userDot2DStyle} from './userDotStyles';
import {USER_DOT_GLIDE_DURATION} from './userDotTokens';
import {type HaloInputs, type UserPositionProps, useDotSource, useHaloSource} from './userPosition';
import {useSmoothedPosition} from './useSmoothedPosition';

type UserPosition2DProps = UserPositionProps & {
  /**
   * Takes the heading cone away as well; the dot itself stays, in its dimmed style.
   */
  isDotDimmed: boolean;
  /**
   * Mounts the pulse, whereas isPulsing runs it. Kept mounted, the pulse can let its last ring
   * fade after isPulsing turns false.
   */
  isPulseAreaShown: boolean;
  isPulsing: boolean;
};

/** The user on the floor plan: the dot, where they look, and how sure that is. */
export function UserPosition2D(props: UserPosition2DProps) {
  const {position, isDotShown, isDotDimmed, headingDegrees, dotScreenPixels, dotDiameterMetres} =
    props;
  const glided = useSmoothedPosition(position, USER_DOT_GLIDE_DURATION);
  const dotSource = useDotSource(glided, headingDegrees);

  return (
    <>
      {props.isHaloShown && <MovingHalo {...props} />}
      <Source id="userPosition" {...dotSource}>
        {isDotShown && !isDotDimmed && headingDegrees !== null && (
          <Layer id="userHeadingCone" type="symbol" style={HEADING_CONE_STYLE} />
        )}
        {isDotShown && (
          <Layer
            id="userPositionDot"
            type="circle"
            style={userDot2DStyle(dotScreenPixels, dotDiameterMetres, isDotDimmed)}
          />
        )}
      </Source>
      {props.isPulseAreaShown && (
        <RecalculatingPulse
          position={position}
          dotScreenPixels={dotScreenPixels}
          isPulsing={props.isPulsing}
        />
      )}
    </>
  );
}

/**
 * A component of its own because hooks may not be called conditionally: this way the halo's hook
 * runs just while the halo is shown.
 */
function MovingHalo({position, ...inputs}: HaloInputs & {position: MovingPosition}) {
  const {ref, data} = useHaloSource(position, inputs);
  return <UserAccuracyHalo2D ref={ref} halo={data} />;
}
