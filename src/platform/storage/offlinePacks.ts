import {offlineManager, setAccessToken} from '@rnmapbox/maps';
import type {OfflinePacks, PackStatus} from './offlinePacks.types';

const PROGRESS_INTERVAL_MILLISECONDS = 200;

offlineManager.setProgressEventThrottle(PROGRESS_INTERVAL_MILLISECONDS);

export const offlinePacks: OfflinePacks = {
  setAccessToken: accessToken => {
    setAccessToken(accessToken);
  },
  async status(name) {
    const pack = await offlineManager.getPack(name);
    // A download that failed before its first tile leaves a pack whose status can't be read.
    return pack ? pack.status().then(packStatus, () => NOTHING_LOADED) : null;
  },
  create({name, styleUrl, tilesets, minZoom, maxZoom, northEast, southWest}, onProgress, onError) {
    return offlineManager.createPack(
      {name, styleURL: styleUrl, tilesets, minZoom, maxZoom, bounds: [northEast, southWest]},
      (_, status) => onProgress(packStatus(status)),
      (_, error) => onError(error.message),
    );
  },
  remove(name) {
    // A download that is cut off by this would report an error, perhaps to the next one's listener.
    offlineManager.unsubscribe(name);
    return offlineManager.deletePack(name);
  },
};

const NOTHING_LOADED: PackStatus = {percentage: 0, completedBytes: 0};

const packStatus = (status: {percentage: number; completedResourceSize: number}): PackStatus => ({
  percentage: status.percentage,
  completedBytes: status.completedResourceSize,
});
