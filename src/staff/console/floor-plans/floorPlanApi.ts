import {z} from 'zod';
import {apiRequest} from '../../../base/apiRequest';
import type {FloorPlanFiles} from './floorPlanFiles';
import type {FloorPlanVersion} from './floorPlans';

/** Megabytes go out over a phone's network, and the backend checks every line. */
const LONG_TIMEOUT_MILLISECONDS = 120_000;

const versionsSchema = z.object({
  versions: z.array(
    z.object({
      floorId: z.string(),
      version: z.number(),
      publishedAt: z.string().nullable(),
    }),
  ),
});

export async function fetchFloorPlans(sessionToken: string): Promise<FloorPlanVersion[] | null> {
  const {status, body} = await apiRequest('/admin/floor-plans', versionsSchema, {
    token: sessionToken,
  });
  return status === 200 && body ? body.versions : null;
}

/** Only status 200 is a success; a failure may name the files' problems. */
export const uploadFloorPlan = (floorId: string, files: FloorPlanFiles, sessionToken: string) =>
  post(`${floorId}/drafts`, z.object({problems: z.array(z.string()).optional()}), sessionToken, {
    files,
  });

/** The answer names the version that is published now. */
export const publishFloorPlan = (floorId: string, version: number, sessionToken: string) =>
  post(`${floorId}/versions/${version}/publish`, publishedSchema, sessionToken);

export const restoreFloorPlan = (floorId: string, version: number, sessionToken: string) =>
  post(`${floorId}/versions/${version}/restore`, publishedSchema, sessionToken);

const publishedSchema = z.object({version: z.number()});

const post = <T>(path: string, schema: z.ZodType<T>, token: string, body?: object) =>
  apiRequest(`/admin/floor-plans/${path}`, schema, {
    method: 'POST',
    token,
    body,
    timeoutMilliseconds: LONG_TIMEOUT_MILLISECONDS,
  });
