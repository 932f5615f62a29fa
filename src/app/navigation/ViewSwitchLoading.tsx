import {ActivityIndicator, StyleSheet} from 'react-native';
import Animated, {FadeOut} from 'react-native-reanimated';
import {BRAND_YELLOW, WHITE} from '../../ui/colorTokens';

const LOADING_SPINNER_COLOR = BRAND_YELLOW;
const LOADING_FADE_DURATION = 300;

const fadeOut = FadeOut.duration(LOADING_FADE_DURATION);

/** Hides the change between the staff console and the student app. */
export function ViewSwitchLoading() {
  return (
    <Animated.View exiting={fadeOut} style={styles.cover}>
      <ActivityIndicator size="large" color={LOADING_SPINNER_COLOR} accessibilityLabel="Loading" />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: WHITE,
    elevation: 8,
  },
});
