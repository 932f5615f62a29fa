import {MAP_ACCESS_TOKEN} from '../../base/config';
import {CAMPUS_TILE_NORTHEAST, CAMPUS_TILE_SOUTHWEST} from '../../building/geometry';
import {offlinePacks} from '../../platform/storage/offlinePacks';
import type {PackStatus} from '../../platform/storage/offlinePacks.types';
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

offlinePacks.setAccessToken(MAP_ACCESS_TOKEN);

export const isPackComplete = (status: CampusPackStatus | null) =>
  status !== null && status.percentage >= 100;

/** Whether all of the campus's outdoor map is on the phone. */
export const hasCampusPack = async () => isPackComplete(await getCampusPackStatus());

/** Null when nothing of the map is on the phone. */
export async function getCampusPackStatus(): Promise<CampusPackStatus | null> {
  const status = await offlinePacks.status(PACK.name);
  return status && inMegabytes(status);
}

/**
 * Resolves once the download has begun; it goes on whichever screen is open, and another call
 * takes over its news. Rejects when the phone refuses to begin.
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
    // What an interrupted download left behind would refuse a new one of its name.
    if (status) await offlinePacks.remove(PACK.name);
    await offlinePacks.create(PACK, handleProgress, message => finish()?.onError?.(message));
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

function handleProgress(status: PackStatus) {
  const {percentage, megabytes} = inMegabytes(status);
  listeners?.onProgress?.(percentage, megabytes);
  if (percentage >= 100) finish()?.onDone?.();
}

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
