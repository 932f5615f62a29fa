import {ActivityIndicator, StyleSheet} from 'react-native';
import Animated, {FadeOut} from 'react-native-reanimated';
import {BRAND_YELLOW, WHITE} from './colorTokens';

const LOADING_FADE_DURATION = 200;

const fadeOut = FadeOut.duration(LOADING_FADE_DURATION);

/** Hides a whole screen until it has something to show. */
export const LoadingCover = ({isShown}: {isShown: boolean}) =>
  isShown && (
    <Animated.View exiting={fadeOut} style={styles.cover}>
      <ActivityIndicator size="large" color={BRAND_YELLOW} accessibilityLabel="Loading" />
    </Animated.View>
  );

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: WHITE,
  },
});
