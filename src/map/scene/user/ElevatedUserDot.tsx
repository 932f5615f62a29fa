/*
 * Draws the user's dot, and the cone for their heading, as symbols raised above the ground. The
 * incoming position is smoothed first, then joined with the heading into the data of one source,
 * which both layers share. Height and occlusion come from the caller and apply to both alike.
 */
import {Layer} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import type {MovingPosition} from './dotMotion';
import {HEADING_CONE_STYLE, raisedDotStyle} from './userDotStyles';
import {USER_DOT_DIAMETER, USER_DOT_GLIDE_DURATION} from './userDotTokens';
import {useDotSource} from './userPosition';
import {useSmoothedPosition} from './useSmoothedPosition';

type ElevatedUserDotProps = {
  userPosition: MovingPosition;
  isVisible: boolean;
  /** Metres. */
  heightAboveGround: number;
  occlusionOpacity: number;
  /**
   * Null leaves the cone out; 0 is a heading like any other and keeps it.
   */
  headingDegrees?: number | null;
  dotScreenPixels?: number;
  dotDiameterMetres?: number | null;
};

export function ElevatedUserDot({
  userPosition,
  isVisible,
  heightAboveGround,
  occlusionOpacity,
  headingDegrees = null,
  dotScreenPixels = USER_DOT_DIAMETER,
  dotDiameterMetres = null,
}: ElevatedUserDotProps) {
  const glided = useSmoothedPosition(userPosition, USER_DOT_GLIDE_DURATION);
  const dotSource = useDotSource(glided, headingDegrees);
  // Spread last into both styles, so that these values win and the cone stays level with its dot.
  const raised = {
    'symbol-z-offset': heightAboveGround,
    'icon-occlusion-opacity': occlusionOpacity,
  };
  // The source stays in place while the dot is hidden; just its layers come and go.
  return (
    <Source id="elevatedUser" {...dotSource}>
      {isVisible && headingDegrees !== null && (
        <Layer
          id="elevatedUserHeadingCone"
          type="symbol"
          style={{...HEADING_CONE_STYLE, ...raised}}
        />
      )}
      {isVisible && (
        <Layer
          id="elevatedUserDot"
          type="symbol"
          style={{...raisedDotStyle(dotScreenPixels, dotDiameterMetres), ...raised}}
        />
      )}
    </Source>
  );
}
