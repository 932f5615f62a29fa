import {browserStorage} from './browserStorage';
import type {OfflinePacks, PackListeners, PackStatus} from './offlinePacks.types';

const DOWNLOAD_MILLISECONDS = 6000;
const PACK_BYTES = 18_400_000;
const PROGRESS_INTERVAL_MILLISECONDS = 200;

// Browsers keep no map packs. This twin loads nothing but behaves alike: it keeps how much of a
// pack is there, from 0 to 1, and a download stops when the network or the page goes away.
const loadedShares = browserStorage('offlinePacks');
const downloads = new Map<string, ReturnType<typeof setInterval>>();

export const offlinePacks: OfflinePacks = {
  status: async name => currentStatus(name),
  async create({name}, listeners) {
    if (currentStatus(name)) throw new Error(`Offline pack with name ${name} already exists.`);
    loadedShares.write(name, '0');
    load(name, listeners);
  },
  resume: async (name, listeners) => load(name, listeners),
  async remove(name) {
    stop(name);
    loadedShares.remove(name);
  },
};

function load(name: string, {onProgress, onError}: PackListeners) {
  const loadMore = () => {
    if (!navigator.onLine) {
      stop(name);
      onError('No internet connection');
      return;
    }
    const share = Number(loadedShares.read(name));
    const newShare = Math.min(1, share + PROGRESS_INTERVAL_MILLISECONDS / DOWNLOAD_MILLISECONDS);
    loadedShares.write(name, String(newShare));
    if (newShare === 1) stop(name);
    onProgress(statusOf(newShare));
  };
  stop(name);
  downloads.set(name, setInterval(loadMore, PROGRESS_INTERVAL_MILLISECONDS));
}

function stop(name: string) {
  clearInterval(downloads.get(name));
  downloads.delete(name);
}

function currentStatus(name: string): PackStatus | null {
  const share = loadedShares.read(name);
  return share === null ? null : statusOf(Number(share));
}

const statusOf = (share: number): PackStatus => ({
  percentage: share * 100,
  completedBytes: share * PACK_BYTES,
});
