import {StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {FONT_FAMILY} from '../../ui/typography';

const MOST_SHOWN = 3;
const SIZE = 28;

type Props = {
  initialsList: readonly string[];
  /** What the row stands on: each badge looks cut out of the one under it. */
  variant?: 'onSurface' | 'onWhite';
};

/** A team as overlapping badges: three people, then how many more. */
export function StackedInitials({initialsList, variant = 'onSurface'}: Props) {
  const hiddenCount = initialsList.length - MOST_SHOWN;
  const badges = initialsList.slice(0, MOST_SHOWN);
  if (hiddenCount > 0) badges.push(`+${hiddenCount}`);
  return (
    <View style={styles.row}>
      {badges.map((text, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: two people may share their initials
          key={index}
          style={[styles.badge, VARIANTS[variant], index > 0 && styles.overlapping]}
        >
          <Text maxFontSizeMultiplier={1.2} style={styles.text}>
            {text}
          </Text>
        </View>
      ))}
    </View>
  );
}

const VARIANTS = {
  onSurface: {backgroundColor: WHITE, borderColor: SURFACE},
  onWhite: {backgroundColor: BRAND_YELLOW, borderColor: WHITE},
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  badge: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    borderWidth: 2,
  },
  // No further: "WM" fills a badge.
  overlapping: {marginLeft: -3},
  text: {fontFamily: FONT_FAMILY, fontSize: 10, fontWeight: '700', color: TEXT_PRIMARY},
});
