import {z} from 'zod';
import {DEFAULT_USER_POSITION, userLevel} from '../../building/destinations';
import {type LastKnownPosition, lastKnownPosition} from '../../positioning/lastKnownPosition';
import {installId, randomUuid} from './ids';
import {type Urgency, urgencySchema} from './urgencies';

const MAX_ACCURACY_METRES = 500;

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

/** Null for an alert without a position: its entrance is a guess that nobody should be told. */
export function knownFloorId({at, floorId, positionAccuracy}: AlertRecord): string | null {
  const isGuess =
    positionAccuracy === MAX_ACCURACY_METRES && at.join() === DEFAULT_USER_POSITION.join();
  return isGuess ? null : floorId;
}

export function alertPlace(
  lastKnown: LastKnownPosition | null,
): Pick<AlertRecord, 'at' | 'floorId' | 'positionAccuracy'> {
  if (!lastKnown) {
    // The entrance is a guess, and responders must see that it is one.
    return {
      at: DEFAULT_USER_POSITION,
      floorId: `ORV-${userLevel}`,
      positionAccuracy: MAX_ACCURACY_METRES,
    };
  }
  const {at, floorId, accuracy} = lastKnown;
  return {at, floorId, positionAccuracy: Math.min(accuracy, MAX_ACCURACY_METRES)};
}
