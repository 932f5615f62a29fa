import {ActivityIndicator} from 'react-native';
import Animated, {FadeOut} from 'react-native-reanimated';
import {BRAND_YELLOW} from '../../ui/colorTokens';
import {adminScreenStyles} from './adminScreenStyles';

const LOADING_FADE_DURATION = 200;

const fadeOut = FadeOut.duration(LOADING_FADE_DURATION);

/** Hides a whole screen until it has something to show. */
export const LoadingCover = ({isShown}: {isShown: boolean}) =>
  isShown && (
    <Animated.View exiting={fadeOut} style={adminScreenStyles.loadingOverlay}>
      <ActivityIndicator size="large" color={BRAND_YELLOW} accessibilityLabel="Loading" />
    </Animated.View>
  );
