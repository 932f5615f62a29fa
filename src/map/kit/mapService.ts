import {setAccessToken, setTelemetryEnabled} from '@rnmapbox/maps';
import {MAP_ACCESS_TOKEN} from '../../base/config';

/** Without a key, neither streets nor an offline map can be had. The plain ground needs none. */
export const IS_MAP_SERVICE_USED: boolean = MAP_ACCESS_TOKEN !== '';

/** The map library refuses to open any map with a blank key, even one that loads nothing. */
const NO_KEY = 'none';

// By default the library tells its makers where people use a map.
setTelemetryEnabled(false);

/**
 * Resolves when the map library has the key. Whoever asks it for offline maps waits for this: on its
 * first call it keeps the key that it finds, and a blank one would close every map.
 */
export const mapServiceReady: Promise<unknown> = setAccessToken(MAP_ACCESS_TOKEN || NO_KEY);
