import {Minus, Plus} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import Animated, {FadeIn, FadeOut} from 'react-native-reanimated';
import {SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {Slider} from '../../ui/rows/Slider';
import {SHEET_MARGIN} from '../../ui/sheets/bottomSheetStyles';
import {SECONDARY_TEXT_COLOR} from '../../ui/typography';
import {GRID_MAX_SPACING, GRID_MIN_SPACING, GRID_SPACING_STEP} from '../surveyGrid';
import {ICON_SIZE, ICON_STROKE_WIDTH, surveyStyles} from '../surveyStyles';

/** With two lines of text beside the spacing. */
export const GRID_CARD_HEIGHT = 116;

type Props = {
  spacingMetres: number;
  coveredPercentage?: number;
  /** Above the lower edge of the screen. */
  bottom: number;
  onChange: (spacingMetres: number) => void;
};

/** How wide the grid's squares are. */
export function GridControl({spacingMetres, coveredPercentage, bottom, onChange}: Props) {
  const changeBy = (metres: number) =>
    onChange(Math.min(GRID_MAX_SPACING, Math.max(GRID_MIN_SPACING, spacingMetres + metres)));
  const spacingText = `${spacingMetres.toFixed(1)} m`;
  return (
    <Animated.View
      entering={FadeIn}
      exiting={FadeOut}
      style={[surveyStyles.floatingCard, look.card, {bottom}]}
    >
      <View style={look.heading}>
        <Text style={[surveyStyles.cardTitle, look.title]}>Grid {spacingText}</Text>
        {coveredPercentage !== undefined && (
          <Text style={[surveyStyles.cardText, look.covered]}>
            {coveredPercentage}% of corridors within one square of a point
          </Text>
        )}
      </View>
      <View style={look.stepper}>
        <PillButton
          label="Smaller grid"
          onPress={() => changeBy(-GRID_SPACING_STEP)}
          style={look.step}
        >
          <Minus size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={TEXT_PRIMARY} />
        </PillButton>
        <View style={look.slider}>
          <Slider
            label="Grid"
            valueText={spacingText}
            value={spacingMetres}
            minimum={GRID_MIN_SPACING}
            maximum={GRID_MAX_SPACING}
            step={GRID_SPACING_STEP}
            isDisabled={false}
            onSlide={onChange}
            onRelease={onChange}
          />
        </View>
        <PillButton
          label="Bigger grid"
          onPress={() => changeBy(GRID_SPACING_STEP)}
          style={look.step}
        >
          <Plus size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={TEXT_PRIMARY} />
        </PillButton>
      </View>
    </Animated.View>
  );
}

const look = StyleSheet.create({
  card: {left: SHEET_MARGIN, right: SHEET_MARGIN},
  heading: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16},
  title: {flexShrink: 0},
  covered: {color: SECONDARY_TEXT_COLOR, textAlign: 'right'},
  stepper: {flexDirection: 'row', alignItems: 'center', gap: 12},
  step: {width: 44, height: 44, backgroundColor: SURFACE},
  slider: {flex: 1},
});
