import type {ReactNode} from 'react';
import {Platform} from 'react-native';
import Animated, {FadeInDown, FadeOutDown} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SHEET_PADDING, styles} from './bottomSheetStyles';

type Props = {
  /** Above the container's lower edge; anything but 0 makes the sheet float. */
  bottom?: number;
  /** Fixes the upper edge, so that the sheet fills the height. */
  top?: number;
  /** The content is a list that brings its own side and bottom padding. */
  isTall?: boolean;
  children: ReactNode;
};

/** The white panel that rises from the bottom of the screen. */
export function BottomSheet({bottom = 0, top, isTall = false, children}: Props) {
  const insets = useSafeAreaInsets();
  const isRaised = bottom !== 0;
  const paddingBottom = (isTall ? 0 : SHEET_PADDING) + (isRaised ? 0 : insets.bottom);

  return (
    <Animated.View
      entering={FadeInDown}
      // A sheet that stands in a window fades with it. In browsers it would then come back to leave
      // once more, and take the taps meant for what it covered.
      exiting={isRaised || Platform.OS !== 'web' ? FadeOutDown : undefined}
      style={[
        styles.sheet,
        isRaised && styles.raisedSheet,
        isTall && styles.tallSheet,
        // Content that outgrows a small screen, or large text, can then scroll inside.
        top === undefined ? {maxHeight: '92%'} : {top},
        {bottom, paddingBottom},
      ]}
    >
      {children}
    </Animated.View>
  );
}
