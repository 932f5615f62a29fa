import {CAMPUS_TILE_NORTHEAST, CAMPUS_TILE_SOUTHWEST} from '../../building/geometry';
import {offlinePacks} from '../../platform/storage/offlinePacks';
import type {PackListeners, PackStatus} from '../../platform/storage/offlinePacks.types';
import {mapServiceReady} from '../kit/mapService';
import {STREET_STYLE_URL} from '../kit/phone/streetStyle';
import {
  FLOOR_TILESET_ID,
  offlinePackTilesets,
  USE_FLOOR_TILESET,
} from '../scene/floors/floorTileset';

const PACK = {
  name: 'kvu_campus',
  styleUrl: STREET_STYLE_URL,
  tilesets: offlinePackTilesets(USE_FLOOR_TILESET, FLOOR_TILESET_ID),
  minZoom: 15,
  maxZoom: 18,
  northEast: CAMPUS_TILE_NORTHEAST,
  southWest: CAMPUS_TILE_SOUTHWEST,
};

const BYTES_PER_MEGABYTE = 2 ** 20;

export type CampusPackStatus = {
  /** From 0 to 100. */
  percentage: number;
  megabytes: number;
};

type DownloadListeners = {
  onProgress?: (percentage: number, megabytes: number) => void;
  /** May be called more than once. */
  onDone?: () => void;
  onError?: (message: string) => void;
};

/** Whoever follows the running download; null while none runs. */
let listeners: DownloadListeners | null = null;

export const isPackComplete = (status: CampusPackStatus | null) =>
  status !== null && status.percentage >= 100;

/** Whether the campus's outdoor map is on the phone, or a part of it. */
export const hasCampusPack = async () => (await getCampusPackStatus()) !== null;

/** Null when nothing of the map is on the phone. */
export async function getCampusPackStatus(): Promise<CampusPackStatus | null> {
  await mapServiceReady;
  const status = await offlinePacks.status(PACK.name);
  return status && inMegabytes(status);
}

/** Goes on with a download that was cut off, without a word: the user is at something else. */
export async function resumeCampusPack(): Promise<void> {
  const status = await getCampusPackStatus();
  if (status && !isPackComplete(status)) await downloadCampusPack({});
}

/**
 * Resolves once the download has begun, or has gone on from where it was cut off. It continues
 * whichever screen is open, and another call takes over its news. Rejects when the phone refuses
 * to begin.
 */
export async function downloadCampusPack(newListeners: DownloadListeners): Promise<void> {
  if (listeners) {
    listeners = newListeners;
    return;
  }
  listeners = newListeners;
  try {
    const status = await getCampusPackStatus();
    if (isPackComplete(status)) {
      console.debug('pack already downloaded');
      finish()?.onDone?.();
      return;
    }
    if (status) await offlinePacks.resume(PACK.name, packListeners);
    else await offlinePacks.create(PACK, packListeners);
  } catch (refusal) {
    finish();
    throw refusal;
  }
}

export async function deleteCampusPack(): Promise<void> {
  await offlinePacks.remove(PACK.name);
  finish();
  console.debug('pack deleted');
}

const packListeners: PackListeners = {
  onProgress(status) {
    const {percentage, megabytes} = inMegabytes(status);
    listeners?.onProgress?.(percentage, megabytes);
    if (percentage >= 100) finish()?.onDone?.();
  },
  onError: message => finish()?.onError?.(message),
};

/** Ends the download for its listeners, and returns them for the last word. */
function finish() {
  const last = listeners;
  listeners = null;
  return last;
}

const inMegabytes = ({percentage, completedBytes}: PackStatus): CampusPackStatus => ({
  percentage,
  megabytes: completedBytes / BYTES_PER_MEGABYTE,
});
