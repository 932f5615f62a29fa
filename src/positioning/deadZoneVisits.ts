import {z} from 'zod';
import {readStoredRecord} from '../base/storedRecord';
import {storage} from '../base/stores';
import type {DeadZoneVisit} from './deadZone';

const VISITS_KEY = 'deadZone.visits';
const KEPT_MILLISECONDS = 30 * 24 * 60 * 60 * 1000;

const visitsSchema = z.array(
  z.object({
    floorId: z.string(),
    enteredAt: z.string(),
    exitedAt: z.string(),
    isNearStairsOrLift: z.boolean(),
  }),
);

/** Adds a visit to the phone's log, which goes back thirty days. */
export function saveDeadZoneVisit(visit: DeadZoneVisit, nowMs: number): void {
  const visits = [...(readStoredRecord(VISITS_KEY, visitsSchema) ?? []), visit];
  const recent = visits.filter(({exitedAt}) => Date.parse(exitedAt) >= nowMs - KEPT_MILLISECONDS);
  storage.keep(VISITS_KEY, JSON.stringify(recent));
}
