import {StyleSheet} from 'react-native';

export const styles = StyleSheet.create({
  // Turned over, with the picture last: phones would otherwise shrink nothing once the picture is
  // used up, and push the answers off the screen.
  pictureAboveText: {flexDirection: 'column-reverse', flexShrink: 1, gap: 14},
  // Gives way before the text, which says whether responders were reached.
  illustration: {flexShrink: 1000},
  // Large text scrolls; the answers always stay in reach.
  scroller: {flexGrow: 0, flexShrink: 1},
  pill: {minHeight: 52, paddingVertical: 8, paddingHorizontal: 20},
});
