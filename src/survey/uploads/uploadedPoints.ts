import {useCallback, useEffect, useState} from 'react';
import {z} from 'zod';
import {apiRequest} from '../../base/apiRequest';
import {findSessionToken} from '../../base/findSessionToken';
import {readStoredRecord, writeStoredRecord} from '../../base/storedRecord';

const uploadedPointSchema = z.object({
  pointId: z.string(),
  deviceModel: z.string(),
  longitude: z.number(),
  latitude: z.number(),
  directionCount: z.number(),
  lastUploadedAt: z.string(),
  uploaderName: z.string().nullish(),
});

/** A reference point that some phone uploaded. */
export type UploadedPoint = z.infer<typeof uploadedPointSchema>;
export type LoadState = 'loading' | 'loaded' | 'error';

const pointsSchema = z.array(uploadedPointSchema);
const downloadedKey = (floorId: string) => `survey.downloadedPoints.${floorId}`;
const hiddenKey = (floorId: string) => `survey.hiddenDownloads.${floorId}`;

/** The points of all phones on this one, which shows them on its map. */
export const downloadedPoints = (floorId: string): UploadedPoint[] =>
  readStoredRecord(downloadedKey(floorId), pointsSchema) ?? [];

export const saveDownloadedPoints = (floorId: string, points: UploadedPoint[]) =>
  writeStoredRecord(downloadedKey(floorId), points);

/** The phone models whose downloaded points the map leaves out. */
export const hiddenDownloads = (floorId: string): string[] =>
  readStoredRecord(hiddenKey(floorId), z.array(z.string())) ?? [];

export const saveHiddenDownloads = (floorId: string, deviceModels: string[]) =>
  writeStoredRecord(hiddenKey(floorId), deviceModels);

/** What the backend has of a floor, loaded anew whenever `isActive` turns true. */
export function useUploadedPoints(floorId: string, isActive: boolean) {
  const [points, setPoints] = useState<UploadedPoint[]>([]);
  const [loadState, setLoadState] = useState<LoadState>('loading');
  const [reloadCount, setReloadCount] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new count asks for another load
  useEffect(() => {
    if (!isActive) return;
    let isOvertaken = false;
    setLoadState('loading');
    fetchUploadedPoints(floorId).then(loaded => {
      if (isOvertaken) return;
      if (loaded) setPoints(loaded);
      setLoadState(loaded ? 'loaded' : 'error');
    });
    return () => {
      isOvertaken = true;
    };
  }, [floorId, isActive, reloadCount]);

  const retry = useCallback(() => setReloadCount(count => count + 1), []);
  return {points, loadState, retry};
}

async function fetchUploadedPoints(floorId: string): Promise<UploadedPoint[] | null> {
  const token = await findSessionToken();
  if (!token) return null;
  const {status, body} = await apiRequest(
    `/admin/radio-map/floors/${floorId}/uploaded-points`,
    z.object({points: pointsSchema}),
    {token},
  );
  return status === 200 ? (body?.points ?? null) : null;
}
