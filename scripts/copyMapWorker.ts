import {copyFileSync, mkdirSync} from 'node:fs';
import {join} from 'node:path';

const WORKER = 'maplibre-gl-worker.mjs';

/** The browser's map library fetches its worker by address, so it must lie among the public files. */
export function copyMapWorker(folder = 'public') {
  mkdirSync(folder, {recursive: true});
  copyFileSync(join('node_modules/maplibre-gl/dist', WORKER), join(folder, WORKER));
}
