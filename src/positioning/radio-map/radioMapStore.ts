import {z} from 'zod';
import {apiRequest, fetchWithTimeout} from '../../base/apiRequest';
import {parseRecord} from '../../base/storedRecord';
import {storage} from '../../base/stores';
import {BASELINE_RADIO_MAPS} from './baselineRadioMaps';
import type {Fingerprint} from './fingerprint';
import {type PublishedRadioMap, publishedRadioMapSchema} from './publishedRadioMap';
import type {AccessPointIndex, AccessPointLevels} from './radioOperations';

export type RadioMapRefresh = {
  isServerReached: boolean;
  updatedCount: number;
  failedCount: number;
};
type FloorVersion = {floorId: string; version: number};

const REQUEST_TIMEOUT_MILLISECONDS = 8000;
const DOWNLOAD_START_MILLISECONDS = 30_000;
const DOWNLOAD_MILLISECONDS = 120_000;

const downloadKey = (floorId: string) => `radioMap.server.${floorId}`;
const versionsSchema = z.object({
  versions: z.array(z.object({floorId: z.string(), version: z.number()})).catch([]),
});
const downloadSchema = z.object({url: z.string()});

/** Downloads every floor whose radio map is newer on the server. Never throws. */
export async function refreshRadioMaps(): Promise<RadioMapRefresh> {
  const answer = await apiRequest('/radio-map/versions', versionsSchema, {
    timeoutMilliseconds: REQUEST_TIMEOUT_MILLISECONDS,
  });
  if (answer.status !== 200 || answer.body === null)
    return {isServerReached: false, updatedCount: 0, failedCount: 0};
  const {versions} = answer.body;
  const outdated = floorsToDownload(versions);
  for (const floorId of outdated) await downloadRadioMap(floorId);
  const failedCount = floorsToDownload(versions).length;
  return {isServerReached: true, updatedCount: outdated.length - failedCount, failedCount};
}

export function refreshErrorText({isServerReached, failedCount}: RadioMapRefresh): string {
  if (!isServerReached) return 'Could not check for newer radio maps';
  return failedCount > 0 ? 'A newer radio map failed to download' : '';
}

export function floorsToDownload(versions: FloorVersion[]): string[] {
  return versions
    .filter(({floorId, version}) => (newestRadioMap(floorId)?.version ?? -1) < version)
    .map(({floorId}) => floorId);
}

/** The newer of a floor's download and baseline; the download when both are as new. */
export function newestRadioMap(floorId: string): PublishedRadioMap | null {
  const downloaded = getDownloadedRadioMap(floorId);
  const baseline = getBaselineRadioMap(floorId);
  if (!downloaded || !baseline) return downloaded ?? baseline;
  return downloaded.version >= baseline.version ? downloaded : baseline;
}

// Checking a whole floor takes a while, and every caller asks more than once.
const checkedDownloads = new Map<string, {text: string; radioMap: PublishedRadioMap | null}>();

export function getDownloadedRadioMap(floorId: string): PublishedRadioMap | null {
  const text = storage.getString(downloadKey(floorId));
  if (!text) return null;
  const checked = checkedDownloads.get(floorId);
  if (checked?.text === text) return checked.radioMap;
  const radioMap = parseRecord(text, publishedRadioMapSchema);
  checkedDownloads.set(floorId, {text, radioMap});
  return radioMap;
}

export function getBaselineRadioMap(floorId: string): PublishedRadioMap | null {
  return BASELINE_RADIO_MAPS.find(radioMap => radioMap.floorId === floorId) ?? null;
}

export function publishedFingerprints(floorId: string): Fingerprint[] | null {
  return newestRadioMap(floorId)?.fingerprints ?? null;
}

export function publishedAccessPointLevels(floorId: string): AccessPointLevels | null {
  return newestRadioMap(floorId)?.accessPointLevels ?? null;
}

/** Null unless every position of the index holds in the map that positioning builds. */
export function publishedAccessPointIndex(floorId: string): AccessPointIndex | null {
  const newest = newestRadioMap(floorId);
  const isIndexValid = newest?.fingerprints.every(
    fingerprint => fingerprint.floorId === newest.floorId && fingerprint.vectors.length > 0,
  );
  return (isIndexValid && newest?.accessPointIndex) || null;
}

async function downloadRadioMap(floorId: string): Promise<void> {
  const answer = await apiRequest(`/radio-map/floors/${floorId}`, downloadSchema, {
    timeoutMilliseconds: REQUEST_TIMEOUT_MILLISECONDS,
  });
  if (answer.status !== 200 || answer.body === null) return;
  try {
    const body = await within(DOWNLOAD_MILLISECONDS, fetchRadioMap(answer.body.url));
    const radioMap = publishedRadioMapSchema.parse(body);
    // Refreshes overlap, and a slow one may bring what another has already replaced.
    if (radioMap.floorId === floorId && floorsToDownload([radioMap]).length > 0)
      storage.keep(downloadKey(floorId), JSON.stringify(radioMap));
  } catch {
    // The map that there was stays, and counts as outdated.
  }
}

async function fetchRadioMap(address: string): Promise<unknown> {
  const response = await within(
    DOWNLOAD_START_MILLISECONDS,
    fetchWithTimeout(address, {}, DOWNLOAD_MILLISECONDS),
  );
  return response.json();
}

async function within<T>(milliseconds: number, work: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(`Not done in ${milliseconds} ms`)), milliseconds);
  });
  try {
    return await Promise.race([work, tooLate]);
  } finally {
    clearTimeout(timer);
  }
}
