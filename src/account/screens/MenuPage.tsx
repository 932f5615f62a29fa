import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, Text} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_TITLE} from '../../ui/typography';
import {HeadProfile} from './HeadProfile';

type Props = {
  /** Under the name, in place of the address. */
  profileDetail?: string;
  children: ReactNode;
};

/** The menu tab of either app: who is signed in, then the app's own sections. */
export function MenuPage({profileDetail, children}: Props) {
  const insets = useSafeAreaInsets();
  return (
    <ScrollView
      style={styles.screen}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[
        styles.content,
        {
          paddingTop: insets.top + 8,
          paddingBottom: insets.bottom + TAB_BAR_SPACE,
          paddingLeft: insets.left + 16,
          paddingRight: insets.right + 16,
        },
      ]}
    >
      <Text accessibilityRole="header" style={styles.title}>
        Menu
      </Text>
      <HeadProfile detail={profileDetail} />
      {children}
    </ScrollView>
  );
}

/** Keeps the last row clear of the floating tab bar. */
const TAB_BAR_SPACE = 130;

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  content: {gap: 12},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
