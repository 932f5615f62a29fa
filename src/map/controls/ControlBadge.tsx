import {Text} from 'react-native';
import Animated from 'react-native-reanimated';
import {RECENTER_BUTTON_ENTER, RECENTER_BUTTON_EXIT} from './mapControlAnimations';
import {controlStyles} from './mapControlStyles';

/** The "!" on a control that wants attention. */
export const ControlBadge = ({isError = false}: {isError?: boolean}) => (
  <Animated.View
    aria-hidden
    pointerEvents="none"
    entering={RECENTER_BUTTON_ENTER}
    exiting={RECENTER_BUTTON_EXIT}
    style={[controlStyles.cameraModeBadge, isError && controlStyles.errorBadge]}
  >
    <Text maxFontSizeMultiplier={1.2} style={controlStyles.cameraModeBadgeText}>
      !
    </Text>
  </Animated.View>
);
