import {ChevronUp} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import Animated, {FadeIn, FadeOut} from 'react-native-reanimated';
import {
  DARK_CARD,
  DARK_CONTROL,
  DARK_TEXT_SECONDARY,
  TEXT_PRIMARY,
  WHITE,
} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {FONT_FAMILY} from '../../ui/typography';
import {CAPSULE_HEIGHT} from '../surveyLayout';
import {ICON_SIZE, ICON_STROKE_WIDTH} from '../surveyStyles';
import {UnsurveyedMark} from './LegendCard';

type Props = {
  /** What to do next; null shows how far things are. */
  hint: string | null;
  doneCount: number;
  /** Follows the count. */
  detail: string;
  /** Above the lower edge of the screen. */
  bottom: number;
  openLabel: string;
  onOpen: () => void;
};

/** What to do next, or how far the floor is. */
export const BottomCapsule = ({hint, doneCount, detail, bottom, openLabel, onOpen}: Props) => (
  <Animated.View
    key={hint === null ? 'progress' : 'hint'}
    entering={FadeIn}
    exiting={FadeOut}
    pointerEvents="box-none"
    style={[look.place, {bottom}]}
  >
    {hint !== null ? (
      <View style={[look.capsule, look.hint]}>
        <UnsurveyedMark />
        <Text style={look.hintText}>{hint}</Text>
      </View>
    ) : (
      <PillButton label={openLabel} onPress={onOpen} style={[look.capsule, look.progress]}>
        <Text style={look.count}>{doneCount}</Text>
        <Text style={look.label}>{detail}</Text>
        <View style={look.open}>
          <ChevronUp size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={WHITE} />
        </View>
      </PillButton>
    )}
  </Animated.View>
);

const text = {fontFamily: FONT_FAMILY, fontSize: 15};

const look = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 12,
    right: 12,
    alignItems: 'center',
  },
  capsule: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: CAPSULE_HEIGHT,
    paddingLeft: 20,
    borderRadius: CAPSULE_HEIGHT / 2,
  },
  progress: {paddingRight: 8, backgroundColor: DARK_CARD},
  hint: {
    paddingRight: 20,
    backgroundColor: WHITE,
    boxShadow: '0px 4px 16px rgba(0, 0, 0, 0.16)',
  },
  hintText: {...text, flexShrink: 1, fontWeight: '600', color: TEXT_PRIMARY},
  count: {...text, fontSize: 18, fontWeight: '700', color: WHITE},
  label: {...text, color: DARK_TEXT_SECONDARY},
  open: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: 4,
    borderRadius: 18,
    backgroundColor: DARK_CONTROL,
  },
});
