import type * as MapLibre from 'maplibre-gl';
import {keepTrying} from '../../../base/keepTrying';

const WORKER_ADDRESS = '/maplibre-gl-worker.mjs';

let library: Promise<typeof MapLibre> | undefined;

/** The map library is as large as the rest of the app, so it loads when the first map opens. */
export function loadMapLibre() {
  // Without this, the bundler's code never fetches what was split off.
  require('expo/src/async-require');
  library ??= keepTrying(async () => {
    const [loaded, workerAddress] = await Promise.all([import('maplibre-gl'), loadWorker()]);
    loaded.setWorkerUrl(workerAddress);
    return loaded;
  });
  return library;
}

/** Handed over whole: the library never asks again for a worker that it couldn't fetch. */
async function loadWorker() {
  const response = await fetch(WORKER_ADDRESS);
  if (!response.ok) throw new Error(`${WORKER_ADDRESS} answered ${response.status}.`);
  return URL.createObjectURL(await response.blob());
}
