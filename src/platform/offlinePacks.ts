import {offlineManager, StyleURL, setAccessToken} from '@rnmapbox/maps';
import type {OfflinePacks, PackStatus} from './offlinePacks.types';

const PROGRESS_INTERVAL_MILLISECONDS = 200;

offlineManager.setProgressEventThrottle(PROGRESS_INTERVAL_MILLISECONDS);

export const offlinePacks: OfflinePacks = {
  setAccessToken: accessToken => {
    setAccessToken(accessToken);
  },
  async status(name) {
    const pack = await offlineManager.getPack(name);
    return pack ? packStatus(await pack.status()) : null;
  },
  create({name, tilesets, minZoom, maxZoom, northEast, southWest}, onProgress, onError) {
    return offlineManager.createPack(
      {name, styleURL: StyleURL.Street, tilesets, minZoom, maxZoom, bounds: [northEast, southWest]},
      (_, status) => onProgress(packStatus(status)),
      (_, error) => onError(error.message),
    );
  },
  remove: name => offlineManager.deletePack(name),
};

const packStatus = (status: {percentage: number; completedResourceSize: number}): PackStatus => ({
  percentage: status.percentage,
  completedBytes: status.completedResourceSize,
});
