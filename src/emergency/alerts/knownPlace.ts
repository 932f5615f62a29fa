/** Metres. Phones send this accuracy when they know no more than that somebody is in the building. */
export const UNKNOWN_POSITION_ACCURACY = 500;

type Place = {floorId: string | null; positionAccuracy: number};

export const isPositionKnown = ({positionAccuracy}: Pick<Place, 'positionAccuracy'>): boolean =>
  positionAccuracy < UNKNOWN_POSITION_ACCURACY;

/** Null outside the building, and where the place is a guess, which nobody should be told as a fact. */
export const knownFloorId = (place: Place): string | null =>
  isPositionKnown(place) ? place.floorId : null;
