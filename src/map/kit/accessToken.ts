import {setAccessToken} from '@rnmapbox/maps';

/** Hands the map service's token to the map library. Call it before the first map opens. */
export function setMapAccessToken(token: string) {
  setAccessToken(token);
}
