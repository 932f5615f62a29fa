import {StyleSheet, Text, View} from 'react-native';
import Animated, {FadeIn, FadeOut} from 'react-native-reanimated';
import {BRAND_YELLOW, TEXT_PRIMARY} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {CONTROL_TOP, LEGEND_LEFT} from '../surveyLayout';
import {surveyStyles} from '../surveyStyles';

const TIPS = [
  'Tap a square to add a point',
  'Hold for an exact spot',
  'Tap a new point to remove it',
  'Hold and drag a point to move it',
];

/** Shown until the surveyor has understood how points are placed. */
export const PlacementTipsCard = ({onClose}: {onClose: () => void}) => (
  <Animated.View entering={FadeIn} exiting={FadeOut} style={[surveyStyles.floatingCard, look.card]}>
    <Text style={surveyStyles.cardTitle}>Adding points</Text>
    <PlacementTips />
    <PillButton onPress={onClose} style={look.button}>
      <Text style={surveyStyles.cardTitle}>Got it</Text>
    </PillButton>
  </Animated.View>
);

export const PlacementTips = () =>
  TIPS.map(tip => (
    <View key={tip} style={look.tip}>
      <View style={look.dot} />
      <Text style={surveyStyles.cardText}>{tip}</Text>
    </View>
  ));

const look = StyleSheet.create({
  card: {top: CONTROL_TOP, left: LEGEND_LEFT, width: 240},
  tip: {flexDirection: 'row', alignItems: 'center', gap: 8},
  dot: {width: 6, height: 6, borderRadius: 3, backgroundColor: TEXT_PRIMARY},
  button: {minHeight: 44, backgroundColor: BRAND_YELLOW},
});
