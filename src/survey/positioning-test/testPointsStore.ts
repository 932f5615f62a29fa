import {createNumberedPoints} from '../../positioning/recordings/numberedPoints';
import {deleteTestPointReadings} from './testReadingsStore';

/** Marked spots on which the phone stands while the test takes readings. */
const points = createNumberedPoints(
  'T',
  'positioning.testPoints.',
  'positioning.nextTestPointNumber.',
);

export const getTestPoints = points.list;
export const addTestPoint = points.add;
/** Readings keep the spot that they were taken on. */
export const moveTestPoint = points.move;

/** The readings go first: none may be left behind without its point. */
export async function deleteTestPoint(floorId: string, pointId: string): Promise<void> {
  await deleteTestPointReadings(pointId);
  points.remove(floorId, pointId);
}
