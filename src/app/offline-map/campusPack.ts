import {CAMPUS_TILE_NORTHEAST, CAMPUS_TILE_SOUTHWEST} from '../../building/geometry';
import {offlinePacks} from '../../platform/offlinePacks';
import type {PackStatus} from '../../platform/offlinePacks.types';
import {MAP_ACCESS_TOKEN} from '../config';

const PACK = {
  name: 'kvu_campus',
  tilesets: [],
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

offlinePacks.setAccessToken(MAP_ACCESS_TOKEN);

/** Whether the outdoor map of the campus is on the phone, finished or not. */
export const hasCampusPack = async () => (await offlinePacks.status(PACK.name)) !== null;

export async function getCampusPackStatus(): Promise<CampusPackStatus | null> {
  const status = await offlinePacks.status(PACK.name);
  return status && inMegabytes(status);
}

/** Resolves once the download has begun; it goes on whichever screen is open. */
export async function downloadCampusPack({
  onProgress,
  onDone,
  onError,
}: DownloadListeners): Promise<void> {
  if (await hasCampusPack()) {
    console.debug('pack already downloaded');
    onDone?.();
    return;
  }
  await offlinePacks.create(
    PACK,
    status => {
      const {percentage, megabytes} = inMegabytes(status);
      onProgress?.(percentage, megabytes);
      if (percentage >= 100) onDone?.();
    },
    message => onError?.(message),
  );
}

export async function deleteCampusPack(): Promise<void> {
  await offlinePacks.remove(PACK.name);
  console.debug('pack deleted');
}

const inMegabytes = ({percentage, completedBytes}: PackStatus): CampusPackStatus => ({
  percentage,
  megabytes: completedBytes / BYTES_PER_MEGABYTE,
});
