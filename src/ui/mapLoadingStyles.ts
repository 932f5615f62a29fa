import {StyleSheet} from 'react-native';
import {BRAND_YELLOW, WHITE} from './colorTokens';

export const MAP_LOADING_SPINNER_COLOR = BRAND_YELLOW;
/** Milliseconds. */
export const MAP_LOADING_FADE_DURATION = 300;

export const styles = StyleSheet.create({
  container: {flex: 1, backgroundColor: WHITE},
  map: {flex: 1},
  mapLoadingOverlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: WHITE,
    // A map view draws above its siblings unless they are raised.
    elevation: 8,
  },
});
