import {Check} from 'lucide-react-native';
import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import Animated, {FadeIn, FadeOut} from 'react-native-reanimated';
import {MIN_SHARED_ACCESS_POINTS} from '../../positioning/radio-map/signalDistance';
import {DARK_CARD, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {ChoiceBar} from '../../ui/rows/ChoiceBar';
import {FONT_FAMILY} from '../../ui/typography';
import {
  DEAD_ZONE_MARK,
  ESTIMATE_OPACITY,
  FAIR_RSSI,
  GOOD_RSSI,
  PUBLISHED_COLOR,
  STRONG_RSSI,
  signalShades,
  UNSURVEYED_COLOR,
} from '../map/surveyMapStyles';
import {signedLevel} from '../signalLevels';
import {ESTIMATE_REACH_METRES} from '../surveyGrid';
import {CONTROL_TOP, LEGEND_LEFT} from '../surveyLayout';
import {surveyStyles} from '../surveyStyles';
import type {SurveyMode} from '../tool/surveyToolState';
import {PlacementTips} from './PlacementTips';

const SHADE_CHOICES = [
  {value: 'colour', label: 'Colour'},
  {value: 'dark', label: 'Dark'},
] as const;

type Props = {
  mode: SurveyMode;
  publishedVersion: number | null;
  isColourful: boolean;
  onChangeColourful: (isColourful: boolean) => void;
};

/** What the marks on the map mean. */
export const LegendCard = ({mode, ...coverage}: Props) => (
  <Animated.View entering={FadeIn} exiting={FadeOut} style={[surveyStyles.floatingCard, look.card]}>
    {mode === 'coverage' ? <CoverageLegend {...coverage} /> : <SurveyLegend />}
  </Animated.View>
);

function CoverageLegend({publishedVersion, isColourful, onChangeColourful}: Omit<Props, 'mode'>) {
  const bands = signalLegendBands(isColourful);
  return (
    <>
      <Text style={surveyStyles.cardTitle}>Strongest signal</Text>
      {bands.map(({color, label}) => (
        <Row
          key={label}
          text={label}
          mark={<View style={[look.dot, {backgroundColor: color}]} />}
        />
      ))}
      <NotSurveyed />
      <Row
        text={`Estimated, up to ${ESTIMATE_REACH_METRES} m away`}
        mark={
          <View style={look.estimate}>
            {bands.map(({color, label}) => (
              <View key={label} style={[look.estimateCell, {backgroundColor: color}]} />
            ))}
          </View>
        }
      />
      {publishedVersion !== null && (
        <Row
          text={`Published, version ${publishedVersion}`}
          mark={<View style={[look.dot, {backgroundColor: PUBLISHED_COLOR}]} />}
        />
      )}
      <Row
        text={`Dead zone, under ${MIN_SHARED_ACCESS_POINTS} access points`}
        mark={<Text style={look.deadZone}>{DEAD_ZONE_MARK}</Text>}
      />
      <ChoiceBar
        label="Shades"
        choices={SHADE_CHOICES}
        selectedValue={isColourful ? 'colour' : 'dark'}
        onSelect={shades => onChangeColourful(shades === 'colour')}
      />
    </>
  );
}

const SurveyLegend = () => (
  <>
    <Text style={surveyStyles.cardTitle}>Survey progress</Text>
    <Row
      text="All 4 directions"
      mark={
        <View style={look.done}>
          <Check size={10} strokeWidth={4} color={WHITE} />
        </View>
      }
    />
    <Row
      text="Some directions"
      mark={
        <View style={look.partial}>
          <Text maxFontSizeMultiplier={1} style={look.partialText}>
            2/4
          </Text>
        </View>
      }
    />
    <NotSurveyed />
    <Text style={surveyStyles.cardTitle}>Adding points</Text>
    <PlacementTips />
  </>
);

const NotSurveyed = () => <Row text="Not surveyed" mark={<UnsurveyedMark />} />;

export const UnsurveyedMark = () => <View style={look.ring} />;

const Row = ({mark, text}: {mark: ReactNode; text: string}) => (
  <View style={look.row}>
    <View aria-hidden style={look.mark}>
      {mark}
    </View>
    <Text style={surveyStyles.cardText}>{text}</Text>
  </View>
);

export type LegendBand = {color: string; label: string};

export function signalLegendBands(isColourful: boolean): LegendBand[] {
  const {strong, good, fair, weak} = signalShades(isColourful);
  const level = (rssi: number) => signedLevel(rssi).replace(' dBm', '');
  const range = (from: number, to: number) => `${level(from)} to ${signedLevel(to)}`;
  return [
    {color: strong, label: `${signedLevel(STRONG_RSSI)} or better`},
    {color: good, label: range(STRONG_RSSI - 1, GOOD_RSSI)},
    {color: fair, label: range(GOOD_RSSI - 1, FAIR_RSSI)},
    {color: weak, label: `${signedLevel(FAIR_RSSI - 1)} or weaker`},
  ];
}

const MARK_SIZE = 14;

const look = StyleSheet.create({
  card: {top: CONTROL_TOP, left: LEGEND_LEFT, width: 216},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  mark: {width: 22, alignItems: 'center'},
  dot: {width: MARK_SIZE, height: MARK_SIZE, borderRadius: MARK_SIZE / 2},
  ring: {
    width: MARK_SIZE,
    height: MARK_SIZE,
    borderRadius: MARK_SIZE / 2,
    borderWidth: 2,
    borderColor: UNSURVEYED_COLOR,
    backgroundColor: WHITE,
  },
  estimate: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    width: MARK_SIZE,
    height: MARK_SIZE,
    borderRadius: 3,
    overflow: 'hidden',
    opacity: ESTIMATE_OPACITY,
  },
  estimateCell: {width: MARK_SIZE / 2, height: MARK_SIZE / 2},
  deadZone: {fontFamily: FONT_FAMILY, fontSize: 14, fontWeight: '700', color: TEXT_PRIMARY},
  done: {
    width: MARK_SIZE,
    height: MARK_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: MARK_SIZE / 2,
    backgroundColor: DARK_CARD,
  },
  partial: {
    paddingHorizontal: 3,
    borderRadius: 8,
    borderWidth: 1.5,
    borderColor: DARK_CARD,
    backgroundColor: WHITE,
  },
  partialText: {fontFamily: FONT_FAMILY, fontSize: 9, fontWeight: '700', color: TEXT_PRIMARY},
});
