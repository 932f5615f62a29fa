import {ChevronLeft} from 'lucide-react-native';
import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from './buttonEdge';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from './colorTokens';
import {PillButton} from './PillButton';
import {FONT_FAMILY, FONT_SIZE_HEADLINE} from './typography';

type Props = {title: string; onBack?: () => void; right?: ReactNode};

/** Back button, title pill, and what the screen adds at the right. */
export const TitleBar = ({title, onBack, right}: Props) => (
  <View style={styles.bar}>
    {onBack && (
      <PillButton label="Back" onPress={onBack} style={styles.backButton}>
        <ChevronLeft size={24} color="#000000" />
      </PillButton>
    )}
    <View style={styles.titlePill}>
      {/* Its one line would lose words to a larger size. */}
      <Text
        accessibilityRole="header"
        numberOfLines={1}
        maxFontSizeMultiplier={1.3}
        style={styles.title}
      >
        {title}
      </Text>
    </View>
    {right && <View style={styles.rightSlot}>{right}</View>}
  </View>
);

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', alignItems: 'center', gap: 8},
  backButton: {width: 44, height: 44, backgroundColor: SURFACE},
  titlePill: {
    flexShrink: 1,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: 999,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    backgroundColor: BRAND_YELLOW,
  },
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  rightSlot: {marginLeft: 'auto'},
});
