import type {Feature, Point} from 'geojson';
import {useContext} from 'react';
import type {Urgency} from '../../../emergency/alerts/urgencies';
import {placeOnScreen} from '../../../map/kit/cameraHeight';
import {CameraContext, type MapViewpoint} from '../../../map/kit/mapCamera';
import type {SourcePress} from '../../../map/kit/Source';
import {URGENCY_RANKS} from '../rules/alertRows';
import {ALERT_DOT_SELECTED_RADIUS} from './alertPinStyles';

/** Opens the alert of the pin that a press meant. */
export function usePinPress(
  heightAboveGround: number,
  onSelectAlert: (alertId: string | null) => void,
) {
  const camera = useContext(CameraContext);
  return (press: SourcePress) =>
    onSelectAlert(pressedAlertId(press, heightAboveGround, camera.getState()));
}

/** A press hits pins beside the finger too. It means the topmost under it, else the nearest. */
export function pressedAlertId(
  {features, coordinates}: SourcePress,
  heightAboveGround: number,
  viewpoint: MapViewpoint,
): string | null {
  const finger = placeOnScreen(coordinates, 0, viewpoint);
  const distanceTo = ({geometry}: Feature) => {
    const {coordinates} = geometry as Point;
    const [x, y] = placeOnScreen(coordinates, heightAboveGround, viewpoint);
    return Math.max(ALERT_DOT_SELECTED_RADIUS, Math.hypot(x - finger[0], y - finger[1]));
  };
  const rank = ({properties}: Feature) => URGENCY_RANKS[properties?.urgency as Urgency];
  const [meant] = [...features].sort((a, b) => distanceTo(a) - distanceTo(b) || rank(a) - rank(b));
  return meant?.properties?.alertId ?? null;
}
