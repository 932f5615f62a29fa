import {z} from 'zod';
import {DEFAULT_USER_POSITION, userLevel} from '../../building/destinations';
import {randomUuid} from '../../platform/system/randomUuid';
import {minutesSince, OLD_POSITION_MINUTES} from '../../positioning/fallbackStart';
import {type LastKnownPosition, lastKnownPosition} from '../../positioning/lastKnownPosition';
import {installId} from './ids';
import {UNKNOWN_POSITION_ACCURACY} from './knownPlace';
import {type Urgency, urgencySchema} from './urgencies';

/** The fields stand in the order in which they are sent. */
export const alertRecordSchema = z.object({
  id: z.string(),
  installId: z.string(),
  /** The session that comes along says who it is. */
  reporterName: z.string().nullable(),
  urgency: urgencySchema,
  at: z.tuple([z.number(), z.number()]),
  floorId: z.string(),
  /** Metres. */
  positionAccuracy: z.number(),
  nearestExitNodeId: z.string().nullable(),
  /** ISO-8601 time. */
  raisedAt: z.string(),
});

/** A call for help, as responders get it. */
export type AlertRecord = z.infer<typeof alertRecordSchema>;

type AlertPlace = Pick<AlertRecord, 'at' | 'floorId' | 'positionAccuracy'>;

export function buildAlert(urgency: Urgency): AlertRecord {
  return {
    id: randomUuid(),
    installId: installId(),
    reporterName: null,
    urgency,
    ...alertPlace(lastKnownPosition()),
    nearestExitNodeId: null,
    raisedAt: new Date().toISOString(),
  };
}

/** Responders must see that a place is a guess: an old one, or the entrance where none is known. */
export function alertPlace(lastKnown: LastKnownPosition | null): AlertPlace {
  if (!lastKnown) {
    return {
      at: DEFAULT_USER_POSITION,
      floorId: `ORV-${userLevel}`,
      positionAccuracy: UNKNOWN_POSITION_ACCURACY,
    };
  }
  const {at, floorId, accuracy, savedAt} = lastKnown;
  const isOld = minutesSince(savedAt, Date.now()) >= OLD_POSITION_MINUTES;
  const positionAccuracy = isOld
    ? UNKNOWN_POSITION_ACCURACY
    : Math.min(accuracy, UNKNOWN_POSITION_ACCURACY);
  return {at, floorId, positionAccuracy};
}
