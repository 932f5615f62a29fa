import {z} from 'zod';
import {readStoredRecord, writeStoredRecord} from '../../base/storedRecord';
import {storage} from '../../base/stores';
import type {Position} from '../../building/geometry';
import type {FloorDetails} from '../radio-map/radioMapFloor';
import {deletePointScans} from './surveyBatches';

const pointsKey = (floorId: string) => `survey.points.${floorId}`;
const nextNumberKey = (floorId: string) => `survey.nextPointNumber.${floorId}`;

const pointsSchema = z.array(
  z.object({pointId: z.string(), coordinates: z.tuple([z.number(), z.number()])}),
);

/** A numbered spot where the Wi-Fi is surveyed. */
export type ReferencePoint = z.infer<typeof pointsSchema>[number];

export const getReferencePoints = (floorId: string): ReferencePoint[] =>
  readStoredRecord(pointsKey(floorId), pointsSchema) ?? [];

export function addReferencePoint(floorId: string, coordinates: Position): ReferencePoint {
  const number = storage.getNumber(nextNumberKey(floorId)) ?? 1;
  const pointId = `${floorId}-P${String(number).padStart(3, '0')}`;
  const point: ReferencePoint = {pointId, coordinates};
  // The number is used up first: should the app be killed in between, none is given out twice.
  storage.set(nextNumberKey(floorId), number + 1);
  savePoints(floorId, [...getReferencePoints(floorId), point]);
  return point;
}

export function moveReferencePoint(floorId: string, pointId: string, coordinates: Position): void {
  savePoints(
    floorId,
    getReferencePoints(floorId).map(point =>
      point.pointId === pointId ? {pointId, coordinates} : point,
    ),
  );
}

/** The scans go first: none may be left behind without its point. */
export async function deleteReferencePoint(floorId: string, pointId: string): Promise<void> {
  await deletePointScans(pointId);
  savePoints(
    floorId,
    getReferencePoints(floorId).filter(point => point.pointId !== pointId),
  );
}

export function deletePointMessage(doneCount: number): string {
  const numberStaysUsed = 'Its number is not given out again.';
  if (doneCount === 0) return numberStaysUsed;
  const directions =
    doneCount === 1 ? '1 scanned direction is' : `${doneCount} scanned directions are`;
  return `Its ${directions} deleted too. Export the CSV first if you need them. ${numberStaysUsed}`;
}

export function buildReferencePointsJson({floorId, level, building}: FloorDetails): string {
  const features = getReferencePoints(floorId).map(({pointId, coordinates}) => ({
    type: 'Feature',
    properties: {point_id: pointId, floorId, level, building},
    geometry: {type: 'Point', coordinates},
  }));
  return JSON.stringify({type: 'FeatureCollection', features}, null, 2);
}

const savePoints = (floorId: string, points: ReferencePoint[]) =>
  writeStoredRecord(pointsKey(floorId), points);
