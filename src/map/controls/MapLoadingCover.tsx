import {ActivityIndicator} from 'react-native';
import Animated, {FadeOut} from 'react-native-reanimated';
import {
  MAP_LOADING_FADE_DURATION,
  MAP_LOADING_SPINNER_COLOR,
  styles,
} from '../../ui/mapLoadingStyles';

const fadeOut = FadeOut.duration(MAP_LOADING_FADE_DURATION);

/**
 * Hides a map until it has drawn. While its code is still being loaded, `isFading` is false: the
 * map's own cover takes over.
 */
export const MapLoadingCover = ({isFading = true}: {isFading?: boolean}) => (
  <Animated.View exiting={isFading ? fadeOut : undefined} style={styles.mapLoadingOverlay}>
    <ActivityIndicator
      size="large"
      color={MAP_LOADING_SPINNER_COLOR}
      accessibilityLabel="Loading the map"
    />
  </Animated.View>
);
