import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, Text} from 'react-native';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {enterAnimation} from '../../ui/enterAnimation';
import {FONT_FAMILY, FONT_SIZE_TITLE} from '../../ui/typography';

/** At the sides. A row that reaches the screen's edges takes it back as a negative margin. */
export const SCREEN_PADDING = 16;
/** Keeps the last block clear of the floating tab bar. */
const TAB_BAR_CLEARANCE = 160;

type Props = {title?: string; contentGap?: number; children: ReactNode};

/** The frame of a console screen. Its title enters first, so blocks count from 1 below one. */
export function AdminScreen({title, contentGap = 12, children}: Props) {
  const {top} = useSafeAreaInsets();
  return (
    <ScrollView
      style={styles.screen}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, {gap: contentGap, paddingTop: top + 8}]}
    >
      {title !== undefined && (
        <Animated.View entering={enterAnimation(0)}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        </Animated.View>
      )}
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  content: {flexGrow: 1, paddingHorizontal: SCREEN_PADDING, paddingBottom: TAB_BAR_CLEARANCE},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
