import {floorIdOf} from '../../building/floorIds';
import {FLOORS} from '../../building/floors';
import type {Position} from '../../building/geometry';
import {nearestRoomName} from '../../building/roomDirectory';
import {newestRadioMap} from '../../positioning/radio-map/radioMapStore';
import {accessPointCountText, type DeadZoneSpot, floorDeadZoneSpots} from '../points/deadZoneSpots';

export type DeadZoneRow = {key: string; placeName: string; detail: string; coordinates: Position};
export type DeadZoneCard = {level: number; title: string; rows: DeadZoneRow[]};

/** Every floor with spots where nobody can be placed, as far as this phone knows. */
export const allDeadZoneCards = (): DeadZoneCard[] =>
  FLOORS.flatMap(({level}) => {
    const floorId = floorIdOf(level);
    const spots = floorDeadZoneSpots(floorId, newestRadioMap(floorId));
    return deadZoneFloorCard(level, spots) ?? [];
  });

export function deadZoneFloorCard(level: number, spots: DeadZoneSpot[]): DeadZoneCard | null {
  if (spots.length === 0) return null;
  return {
    level,
    title: `Floor ${level}`,
    rows: spots.map(({coordinates, accessPointCount}, index) => ({
      // A spot of this phone's survey may be in the radio map too.
      key: `${coordinates} ${index}`,
      placeName: `Near ${nearestRoomName(coordinates, level)}`,
      detail: accessPointCountText(accessPointCount),
      coordinates,
    })),
  };
}
