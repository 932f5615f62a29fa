import {LocateFixed} from 'lucide-react-native';
import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {PillButton} from '../../../ui/PillButton';
import {BottomSheet} from '../../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../../ui/sheets/SheetCloseButton';
import {SheetModal} from '../../../ui/sheets/SheetModal';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_HEADLINE_2,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';

const ICON_SIZE = 24;
const ICON_STROKE_WIDTH = 2.5;
const ICON_COLOR = TEXT_PRIMARY;
const ALLOW_RIPPLE_COLOR = '#f9b918';
const NOT_NOW_RIPPLE_COLOR = BRAND_YELLOW;

const TITLE = 'Show where you are';
const DETAILS = [
  {label: 'Permission', value: 'Location and nearby Wi-Fi'},
  {label: 'Without it', value: 'Map and search still work'},
];

type Props = {visible: boolean; onAllow: () => void; onNotNow: () => void};

/** Explains the permission before the system asks for it. */
export const LocationPermissionSheet = ({visible, onAllow, onNotNow}: Props) => (
  <SheetModal visible={visible} onBack={onNotNow} label={TITLE}>
    <BottomSheet>
      <SheetCloseButton onPress={onNotNow} />
      <ScrollView style={styles.scroller} contentContainerStyle={styles.scrolled}>
        <View style={styles.badge}>
          <LocateFixed size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={ICON_COLOR} />
        </View>
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={styles.title}>
            {TITLE}
          </Text>
          <Text style={styles.message}>
            Brookvane finds your floor and spot from nearby Wi-Fi. Android asks for this as location
            access.
          </Text>
        </View>
        <View style={styles.card}>
          {DETAILS.map(({label, value}) => (
            <View key={label} style={styles.detail}>
              <Text style={styles.detailLabel}>{label}</Text>
              <Text style={styles.detailValue}>{value}</Text>
            </View>
          ))}
        </View>
      </ScrollView>
      <View style={styles.buttons}>
        <PillButton
          rippleColor={ALLOW_RIPPLE_COLOR}
          onPress={onAllow}
          style={[styles.pill, styles.allowPill]}
        >
          <Text style={styles.pillText}>Allow</Text>
        </PillButton>
        <PillButton
          rippleColor={NOT_NOW_RIPPLE_COLOR}
          onPress={onNotNow}
          style={[styles.pill, styles.notNowPill]}
        >
          <Text style={styles.pillText}>Not now</Text>
        </PillButton>
      </View>
    </BottomSheet>
  </SheetModal>
);

const secondaryText = {
  fontFamily: FONT_FAMILY,
  fontSize: FONT_SIZE_SECONDARY,
  color: SECONDARY_TEXT_COLOR,
};

const styles = StyleSheet.create({
  scroller: {flexGrow: 0, flexShrink: 1},
  scrolled: {gap: 14},
  badge: {
    alignSelf: 'center',
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 8,
    borderRadius: 28,
    backgroundColor: BRAND_YELLOW,
  },
  texts: {gap: 6},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE_2,
    fontWeight: '700',
    color: TEXT_PRIMARY,
    textAlign: 'center',
  },
  message: {...secondaryText, lineHeight: 20, textAlign: 'center'},
  card: {gap: 10, padding: 16, borderRadius: 16, backgroundColor: SURFACE},
  detail: {flexDirection: 'row', justifyContent: 'space-between', gap: 12},
  detailLabel: {...secondaryText, flexShrink: 0},
  detailValue: {
    ...secondaryText,
    flexShrink: 1,
    fontWeight: '600',
    color: TEXT_PRIMARY,
    textAlign: 'right',
  },
  buttons: {gap: 6},
  pill: {minHeight: 52, paddingHorizontal: 20},
  allowPill: {backgroundColor: BRAND_YELLOW},
  notNowPill: {backgroundColor: SURFACE},
  pillText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
