import {z} from 'zod';
import {fingerprintSchema} from './fingerprint';

export const publishedRadioMapSchema = z.object({
  floorId: z.string(),
  version: z.int().min(1),
  publishedAt: z.string(),
  fingerprints: z.array(fingerprintSchema),
  accessPointLevels: z.record(z.string(), z.number()).optional(),
  accessPointIndex: z.record(z.string(), z.array(z.int().min(0))).optional(),
});

/** One floor's radio map as the backend publishes it. */
export type PublishedRadioMap = z.infer<typeof publishedRadioMapSchema>;
