import {ChevronRight, ShieldAlert} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import {
  BRAND_YELLOW,
  DARK_CARD,
  DARK_CONTROL,
  DARK_TEXT_SECONDARY,
  RIPPLE_ON_DARK,
  WHITE,
} from '../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, FONT_SIZE_SECONDARY} from '../../ui/typography';
import {CardButton} from '../kit/CardButton';
import {signedOutAlertDetail} from './rules/signedOutAlerts';

type Props = {count: number; onPress?: () => void};

/** Warns that many phones without an account raise alerts, as a prank would. */
export function SignedOutAlertBanner({count, onPress}: Props) {
  const content = (
    <>
      <View style={styles.icon}>
        <ShieldAlert size={20} color={BRAND_YELLOW} />
      </View>
      <View style={styles.texts}>
        <Text style={styles.title}>Many signed-out alerts</Text>
        <Text style={styles.detail}>{signedOutAlertDetail(count)}</Text>
      </View>
      {onPress && <ChevronRight size={20} color={WHITE} />}
    </>
  );
  if (!onPress) return <View style={[styles.banner, styles.still]}>{content}</View>;
  return (
    <CardButton onPress={onPress} rippleColor={RIPPLE_ON_DARK} style={styles.banner}>
      {content}
    </CardButton>
  );
}

const styles = StyleSheet.create({
  banner: {backgroundColor: DARK_CARD},
  still: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 16,
  },
  icon: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: DARK_CONTROL,
  },
  texts: {flex: 1, gap: 2},
  title: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, fontWeight: '700', color: WHITE},
  detail: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: DARK_TEXT_SECONDARY},
});
