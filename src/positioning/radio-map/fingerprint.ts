import {z} from 'zod';

const fingerprintVectorSchema = z.object({
  bssid: z.string(),
  meanRssi: z.number(),
  stdDev: z.number(),
  sampleCount: z.number(),
});

export const fingerprintSchema = z.object({
  floorId: z.string(),
  at: z.tuple([z.number(), z.number()]),
  vectors: z.array(fingerprintVectorSchema),
  surveyedAt: z.string(),
  surveyedBy: z.string(),
});

/** The mean signal, in dBm, of one access point at a surveyed spot. */
export type FingerprintVector = z.infer<typeof fingerprintVectorSchema>;
/** A surveyed spot with every access point heard there. */
export type Fingerprint = z.infer<typeof fingerprintSchema>;
