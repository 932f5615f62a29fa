import {z} from 'zod';
import {apiRequest, apiStatus} from '../../base/apiRequest';

/** A whole floor's survey is worked through. */
const PUBLISH_TIMEOUT_MILLISECONDS = 120_000;

const versionSchema = z.object({
  floorId: z.string(),
  version: z.number(),
  publishedAt: z.string(),
  publisherName: z.string().nullish(),
  /** The older version that this one repeats. */
  restoredFrom: z.number().nullish(),
  fingerprintCount: z.number().optional(),
});
const uploadSchema = z.object({
  floorId: z.string(),
  deviceModel: z.string(),
  pointCount: z.number(),
  lastUploaderName: z.string().nullish(),
  uploaderCount: z.number(),
  lastUploadedAt: z.string(),
});
const floorsSchema = z.object({
  uploads: z.array(uploadSchema),
  /** The one in use on each floor that has any. */
  versions: z.array(versionSchema),
  /** When each floor's trash last changed. */
  trashChanges: z.array(z.object({floorId: z.string(), lastChangedAt: z.string()})).optional(),
});
const trashedUploadSchema = uploadSchema.pick({
  floorId: true,
  deviceModel: true,
  pointCount: true,
});
const offsetSchema = z.object({
  deviceModel: z.string(),
  isReference: z.boolean(),
  overlapPointCount: z.number(),
  offsetDb: z.number(),
});

/** All that one phone model uploaded of a floor. */
export type RadioMapUpload = z.infer<typeof uploadSchema>;
export type RadioMapVersion = z.infer<typeof versionSchema>;
export type RadioMapFloorsResponse = z.infer<typeof floorsSchema>;
export type TrashedUpload = z.infer<typeof trashedUploadSchema>;
/** How a phone model hears, compared with the one that the others are measured against. */
export type DeviceOffset = z.infer<typeof offsetSchema>;

const BASE = '/admin/radio-map';
const phonePath = (floorId: string, deviceModel: string) =>
  `${BASE}/floors/${floorId}/devices/${encodeURIComponent(deviceModel)}`;

export const fetchRadioMapFloors = (token: string) =>
  apiRequest(`${BASE}/floors`, floorsSchema, {token});

export const fetchRadioMapTrash = (token: string) =>
  apiRequest(`${BASE}/trash`, z.object({trash: z.array(trashedUploadSchema)}), {token});

export const publishRadioMapFloor = (floorId: string, token: string) =>
  apiRequest(
    `${BASE}/floors/${floorId}/publish`,
    z.object({deviceOffsets: z.array(offsetSchema)}),
    {method: 'POST', token, timeoutMilliseconds: PUBLISH_TIMEOUT_MILLISECONDS},
  );

/** Into the trash. */
export const removeRadioMapPhone = (floorId: string, deviceModel: string, token: string) =>
  apiStatus(`${phonePath(floorId, deviceModel)}/remove`, {method: 'POST', token});

/** Out of the trash. */
export const restoreRadioMapPhone = (floorId: string, deviceModel: string, token: string) =>
  apiStatus(`${phonePath(floorId, deviceModel)}/restore`, {method: 'POST', token});

export const deleteRadioMapPhoneForever = (floorId: string, deviceModel: string, token: string) =>
  apiStatus(phonePath(floorId, deviceModel), {method: 'DELETE', token});

/** Newest first. */
export const fetchFloorVersions = (floorId: string, token: string) =>
  apiRequest(`${BASE}/floors/${floorId}/versions`, z.object({versions: z.array(versionSchema)}), {
    token,
  });

/** Answers with the number of the new version that repeats the older one. */
export const restoreRadioMapVersion = (floorId: string, version: number, token: string) =>
  apiRequest(
    `${BASE}/floors/${floorId}/versions/${version}/restore`,
    z.object({version: z.number()}),
    {method: 'POST', token},
  );
