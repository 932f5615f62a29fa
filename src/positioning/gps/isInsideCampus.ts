import {
  CAMPUS_BOUNDS_NORTHEAST,
  CAMPUS_BOUNDS_SOUTHWEST,
  type Position,
} from '../../building/geometry';

/** Whether a position lies in the campus box, edges included. */
export function isInsideCampus([longitude, latitude]: Position): boolean {
  return (
    longitude >= CAMPUS_BOUNDS_SOUTHWEST[0] &&
    longitude <= CAMPUS_BOUNDS_NORTHEAST[0] &&
    latitude >= CAMPUS_BOUNDS_SOUTHWEST[1] &&
    latitude <= CAMPUS_BOUNDS_NORTHEAST[1]
  );
}
