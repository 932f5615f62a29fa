import {StyleSheet} from 'react-native';

export const styles = StyleSheet.create({
  // Large text scrolls; the answers always stay in reach.
  scroller: {flexGrow: 0, flexShrink: 1},
  scrolled: {gap: 14},
  pill: {minHeight: 52, paddingVertical: 8, paddingHorizontal: 20},
});
