import {z} from 'zod';
import {readStoredRecord, writeStoredRecord} from '../../base/storedRecord';
import {storage} from '../../base/stores';
import type {Position} from '../../building/geometry';

const pointsSchema = z.array(
  z.object({pointId: z.string(), coordinates: z.tuple([z.number(), z.number()])}),
);

/** A spot of a floor, such as "ORV-17-P001". */
export type NumberedPoint = z.infer<typeof pointsSchema>[number];

/** One kind of spots, told apart by a letter. Each floor counts its own, and never gives a number out twice. */
export function createNumberedPoints(letter: string, listKey: string, nextNumberKey: string) {
  const list = (floorId: string): NumberedPoint[] =>
    readStoredRecord(listKey + floorId, pointsSchema) ?? [];
  const save = (floorId: string, points: NumberedPoint[]) =>
    writeStoredRecord(listKey + floorId, points);

  return {
    list,

    add(floorId: string, coordinates: Position): NumberedPoint {
      const number = storage.getNumber(nextNumberKey + floorId) ?? 1;
      const pointId = `${floorId}-${letter}${String(number).padStart(3, '0')}`;
      const point: NumberedPoint = {pointId, coordinates};
      // The number is used up first: should the app be killed in between, none is given out twice.
      storage.set(nextNumberKey + floorId, number + 1);
      save(floorId, [...list(floorId), point]);
      return point;
    },

    move(floorId: string, pointId: string, coordinates: Position): void {
      save(
        floorId,
        list(floorId).map(point => (point.pointId === pointId ? {pointId, coordinates} : point)),
      );
    },

    remove(floorId: string, pointId: string): void {
      save(
        floorId,
        list(floorId).filter(point => point.pointId !== pointId),
      );
    },
  };
}

/** The number that a point's id ends in. */
export const pointNumberOf = (pointId: string) => Number(/\d+$/.exec(pointId)?.[0]);
