/*
 * Keeps the numbered survey spots of each floor, ties their deletion to that of their scans and
 * writes them out as GeoJSON. The list and its counter live in storage under the two key prefixes
 * given below.
 */
import type {FloorDetails} from '../radio-map/radioMapFloor';
import {createNumberedPoints, type NumberedPoint} from './numberedPoints';
import {deletePointScans} from './surveyBatches';

/** A numbered spot where the Wi-Fi is surveyed. */
export type ReferencePoint = NumberedPoint;

const points = createNumberedPoints('P', 'survey.points.', 'survey.nextPointNumber.');

/**
 * These can be handed out without their object, as they use closures and no `this`.
 */
export const getReferencePoints = points.list;
export const addReferencePoint = points.add;
export const moveReferencePoint = points.move;

/** The scans go first: none may be left behind without its point. */
export async function deleteReferencePoint(floorId: string, pointId: string): Promise<void> {
  // When this rejects, the point stays in the list and can be deleted again.
  await deletePointScans(pointId);
  points.remove(floorId, pointId);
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
