import {offlineManager} from '@rnmapbox/maps';
import type {OfflinePacks, PackListeners, PackStatus} from './offlinePacks.types';

const PROGRESS_INTERVAL_MILLISECONDS = 200;

export const offlinePacks: OfflinePacks = {
  async status(name) {
    const pack = await offlineManager.getPack(name);
    // A download that failed before its first tile leaves a pack whose status can't be read.
    return pack ? pack.status().then(packStatus, () => NOTHING_LOADED) : null;
  },
  create({name, styleUrl, tilesets, minZoom, maxZoom, northEast, southWest}, listeners) {
    return offlineManager.createPack(
      {name, styleURL: styleUrl, tilesets, minZoom, maxZoom, bounds: [northEast, southWest]},
      ...libraryListeners(name, listeners),
    );
  },
  async resume(name, listeners) {
    const pack = await offlineManager.getPack(name);
    await offlineManager.subscribe(name, ...libraryListeners(name, listeners));
    await pack?.resume();
  },
  remove(name) {
    // A download that is cut off by this would report an error, perhaps to the next one's listener.
    offlineManager.unsubscribe(name);
    return offlineManager.deletePack(name);
  },
};

const NOTHING_LOADED: PackStatus = {percentage: 0, completedBytes: 0};

type LibraryStatus = {
  percentage: number;
  completedResourceSize: number;
  requiredResourceCount: number;
};

/** On Android the library reports every single tile, whatever pace it is asked for. */
function libraryListeners(name: string, {onProgress, onError}: PackListeners) {
  let nextReportAt = 0;
  const handleProgress = (_: unknown, status: LibraryStatus) => {
    if (status.requiredResourceCount === 0) {
      // "0 of 0" at the very start counts as complete, and the library stops listening.
      queueMicrotask(() => offlineManager.subscribe(name, handleProgress, handleError));
      return;
    }
    if (Date.now() < nextReportAt && status.percentage < 100) return;
    nextReportAt = Date.now() + PROGRESS_INTERVAL_MILLISECONDS;
    onProgress(packStatus(status));
  };
  const handleError = (_: unknown, error: {message: string}) => onError(error.message);
  return [handleProgress, handleError] as const;
}

const packStatus = (status: LibraryStatus): PackStatus => ({
  // Nothing of an unknown whole isn't a number.
  percentage: status.percentage || 0,
  completedBytes: status.completedResourceSize,
});
