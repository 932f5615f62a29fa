import {StyleSheet, Text, View} from 'react-native';
import {SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {FONT_FAMILY, FONT_SIZE_CAPTION, FONT_SIZE_HEADLINE} from '../../ui/typography';

type Props = {
  title: string;
  /** Shows a pill at the right that does something for the whole section. */
  actionLabel?: string;
  onAction?: () => void;
};

export const SectionTitle = ({title, actionLabel, onAction}: Props) => (
  <View style={styles.row}>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {actionLabel !== undefined && (
      <PillButton onPress={() => onAction?.()} style={styles.action}>
        <Text style={styles.actionLabel}>{actionLabel}</Text>
      </PillButton>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 6},
  title: {
    flex: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  action: {minHeight: 32, paddingVertical: 4, paddingHorizontal: 14, backgroundColor: SURFACE},
  actionLabel: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_CAPTION,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
});
