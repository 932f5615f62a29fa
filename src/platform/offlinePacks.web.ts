import {browserStorage} from './browserStorage';
import type {OfflinePacks, PackStatus} from './offlinePacks.types';

const DOWNLOAD_MILLISECONDS = 6000;
const PACK_BYTES = 18_400_000;
const PROGRESS_INTERVAL_MILLISECONDS = 200;

// Browsers keep no map packs. This one only remembers when its download began; as on a phone, the
// download goes on whichever screen is open.
const startTimes = browserStorage('offlinePacks');

export const offlinePacks: OfflinePacks = {
  setAccessToken: () => {},
  status: async name => currentStatus(name),
  async create({name}, onProgress, onError) {
    if (!navigator.onLine) {
      setTimeout(() => onError('No internet connection'));
      return;
    }
    startTimes.write(name, String(Date.now()));
    const timer = setInterval(() => {
      const status = currentStatus(name);
      if (status) onProgress(status);
      if (!status || status.percentage === 100) clearInterval(timer);
    }, PROGRESS_INTERVAL_MILLISECONDS);
  },
  async remove(name) {
    startTimes.remove(name);
  },
};

function currentStatus(name: string): PackStatus | null {
  const startTime = startTimes.read(name);
  if (startTime === null) return null;
  const share = Math.min(1, (Date.now() - Number(startTime)) / DOWNLOAD_MILLISECONDS);
  return {percentage: share * 100, completedBytes: share * PACK_BYTES};
}
