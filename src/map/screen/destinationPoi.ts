import {ROOM_POIS, type RoomPoi} from '../../building/roomDirectory';

/** The room that a route leads to; undefined without a route and for the assembly area. */
export const destinationPoi = (destinationName: string | null): RoomPoi | undefined =>
  ROOM_POIS.find(({name}) => name === destinationName);
