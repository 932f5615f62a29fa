import {z} from 'zod';
import {readStoredRecord} from '../base/storedRecord';
import {storage} from '../base/stores';
import {isInsideCampus} from './gps/isInsideCampus';
import type {PositionFix} from './positionFix';

const LAST_KNOWN_POSITION_KEY = 'positioning.lastKnownPosition';

const lastKnownPositionSchema = z.object({
  at: z.tuple([z.number(), z.number()]),
  floorId: z.string(),
  accuracy: z.number(),
  /** ISO-8601 time of the fix, which may be older than the moment of saving. */
  savedAt: z.string(),
});

/** The last indoor position: the start of routes and the place of alerts without a live fix. */
export type LastKnownPosition = z.infer<typeof lastKnownPositionSchema>;

/** Satellites don't know floors, so their positions never replace an indoor one. */
export function saveLastKnownPosition(fix: PositionFix): void {
  if (fix.source === 'gnss' || fix.floorId === null || !isInsideCampus(fix.at)) return;
  const record: LastKnownPosition = {
    at: fix.at,
    floorId: fix.floorId,
    accuracy: fix.accuracy,
    savedAt: fix.timestamp,
  };
  // An alert from a phone without free space must know it too.
  storage.keep(LAST_KNOWN_POSITION_KEY, JSON.stringify(record));
}

export function lastKnownPosition(): LastKnownPosition | null {
  const saved = readStoredRecord(LAST_KNOWN_POSITION_KEY, lastKnownPositionSchema);
  if (saved && isInsideCampus(saved.at)) return saved;
  storage.remove(LAST_KNOWN_POSITION_KEY);
  return null;
}
