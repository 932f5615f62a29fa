import {TriangleAlert} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import {BannerPill} from '../../../map/controls/banner/BannerPill';
import {useContentSwap} from '../../../map/controls/banner/useContentSwap';
import {BRAND_YELLOW, TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, FONT_SIZE_SECONDARY} from '../../../ui/typography';

const TOP = 48;
const MAX_WIDTH = 300;

export type AlertBannerProps = {
  title: string;
  /** Without it, the banner is a short one. */
  detail?: string;
  backgroundColor?: string;
  textColor?: string;
};

/** Names the alert or the room that is open on the map. It stands in a `PillExit`. */
export function AlertBanner({
  title,
  detail,
  backgroundColor = BRAND_YELLOW,
  textColor = TEXT_PRIMARY,
}: AlertBannerProps) {
  const {shown, swapStyle} = useContentSwap({title, detail, backgroundColor, textColor});
  const color = {color: shown.textColor};
  return (
    <BannerPill
      top={TOP}
      style={[
        styles.pill,
        shown.detail ? styles.longPill : styles.shortPill,
        {backgroundColor: shown.backgroundColor},
      ]}
      contentStyle={[styles.content, swapStyle]}
    >
      {shown.detail ? (
        <>
          <View style={styles.badge}>
            <TriangleAlert size={20} color={TEXT_PRIMARY} />
          </View>
          <View style={styles.texts}>
            <Text numberOfLines={1} style={[styles.title, color]}>
              {shown.title}
            </Text>
            <Text numberOfLines={1} style={[styles.detail, color]}>
              {shown.detail}
            </Text>
          </View>
        </>
      ) : (
        <Text numberOfLines={1} style={[styles.shortTitle, color]}>
          {shown.title}
        </Text>
      )}
    </BannerPill>
  );
}

const text = {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY};

const styles = StyleSheet.create({
  pill: {maxWidth: MAX_WIDTH},
  longPill: {paddingVertical: 6, paddingLeft: 6, paddingRight: 20},
  shortPill: {paddingVertical: 12, paddingHorizontal: 20},
  content: {flexDirection: 'row', alignItems: 'center', gap: 10, flexShrink: 1},
  badge: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: WHITE,
  },
  texts: {flexShrink: 1},
  title: {...text, fontSize: FONT_SIZE_BODY, fontWeight: '700'},
  detail: {...text, opacity: 0.75},
  shortTitle: {...text, fontWeight: '700', textAlign: 'center'},
});
