import type * as MapLibre from 'maplibre-gl';

let library: Promise<typeof MapLibre> | undefined;

/** The map library is as large as the rest of the app, so it loads when the first map opens. */
export function loadMapLibre() {
  // Without this, the bundler's code never fetches what was split off.
  require('expo/src/async-require');
  library ??= import('maplibre-gl').then(
    loaded => {
      loaded.setWorkerUrl('/maplibre-gl-worker.mjs');
      return loaded;
    },
    error => {
      library = undefined;
      throw error;
    },
  );
  return library;
}
