/*
 * Draws the exit geofences of the viewed floor as filled circles with a dashed edge, in the
 * emergency colour. The geofences are derived from the routing graph once, and geofenceCircles
 * turns those of one floor into polygons when the level changes.
 */
import {useMemo} from 'react';
import {floorIdOf} from '../../../building/floorIds';
import {routingGraph} from '../../../building/routes/routingGraph';
import {exitGeofences} from '../../../positioning/gps/exitGeofences';
import {EMERGENCY_COLOR} from '../../../ui/emergencyColors';
import {Layer, type LayerStyle} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {geofenceCircles} from './geofenceCircles';

/**
 * Worked out once, when the module loads, since no prop enters into it.
 */
const EXIT_GEOFENCES = exitGeofences(routingGraph);

export const GEOFENCE_FILL_STYLE: LayerStyle = {
  'fill-color': EMERGENCY_COLOR,
  'fill-opacity': 0.15,
};
export const GEOFENCE_OUTLINE_STYLE: LayerStyle = {
  'line-color': EMERGENCY_COLOR,
  'line-width': 2,
  'line-dasharray': [2, 1.5],
};

/** Where satellites take over from Wi-Fi: around the ways out of the viewed floor. */
export function GeofenceLayer({isVisible, viewedLevel}: {isVisible: boolean; viewedLevel: number}) {
  // This hook has to stay above the early return, because React needs the same hooks on every
  // render. The circles are therefore computed even while they are hidden.
  const circles = useMemo(
    () => geofenceCircles(EXIT_GEOFENCES, floorIdOf(viewedLevel)),
    [viewedLevel],
  );
  if (!isVisible) return null;
  return (
    <Source id="exitGeofences" data={circles}>
      <Layer id="exitGeofencesFill" type="fill" style={GEOFENCE_FILL_STYLE} />
      <Layer id="exitGeofencesOutline" type="line" style={GEOFENCE_OUTLINE_STYLE} />
    </Source>
  );
}
