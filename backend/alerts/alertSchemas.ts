import {z} from 'zod';

const time = z.iso.datetime();
/** A UUID in phones of today; whatever a phone calls itself must not keep its alert out. */
const installId = z.string().min(1).max(100);
const urgency = z.enum(['red', 'orange', 'yellow']);

/** An alert as phones send it. */
export const alertReport = z.object({
  id: z.uuid(),
  installId,
  reporterName: z.string().max(100).nullable(),
  urgency,
  at: z.tuple([z.number().min(-180).max(180), z.number().min(-90).max(90)]),
  floorId: z.string().max(20).nullable(),
  positionAccuracy: z.number().nonnegative(),
  nearestExitNodeId: z.string().max(50).nullable(),
  raisedAt: time,
});

export type AlertReport = z.infer<typeof alertReport>;

const evacuation = z.object({
  startedAt: time,
  exitReachedAt: time.nullable(),
  exitNodeId: z.string().max(50).nullable(),
  safeAt: time.nullable(),
});

export type EvacuationTimes = z.infer<typeof evacuation>;

const phone = z.object({installId});

export const statusRequest = phone;
export const safeAnswer = phone.extend({
  isSafe: z.literal(true),
  evacuation: evacuation.nullable(),
});
export const needsHelpAnswer = phone.extend({urgency});
