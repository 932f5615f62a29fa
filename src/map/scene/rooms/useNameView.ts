import {useMapCamera} from '../../kit/mapCamera';
import {FLAT_NAME_ROTATION} from './poiStyle';

/** The steps of a zoom level at which names come and go. */
const ZOOM_STEPS = 8;

/** What names need to know of the camera. */
export const useNameView = () => ({
  zoomLevel: useMapCamera(({zoomLevel}) => Math.floor(zoomLevel * ZOOM_STEPS) / ZOOM_STEPS),
  flatNameRotation: useMapCamera(({heading}) => readableRotation(heading)),
});

/** Flat names run along the building, and the other way round for who looks from its other side. */
function readableRotation(heading: number) {
  const turn = ((heading - FLAT_NAME_ROTATION) * Math.PI) / 180;
  return Math.cos(turn) >= 0 ? FLAT_NAME_ROTATION : FLAT_NAME_ROTATION - 180;
}
