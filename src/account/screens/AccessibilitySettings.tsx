import {Check} from 'lucide-react-native';
import {ScrollView, StyleSheet, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {
  type MotionPreference,
  tapFeedback,
  useHapticsPreference,
  useMotionPreference,
} from '../../base/preferences';
import {TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {enterAnimation} from '../../ui/enterAnimation';
import {CardRow, CardSection} from '../../ui/rows/CardSection';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';

type Choice<T> = {value: T; name: string; description: string};

const MOTION_CHOICES: Choice<MotionPreference>[] = [
  {
    value: 'system',
    name: 'Follow phone setting',
    description: "Uses your phone's Remove animations setting.",
  },
  {value: 'reduce', name: 'Reduce motion', description: 'Turns off springs, slides and fades.'},
  {value: 'full', name: 'Full animations', description: 'Always plays animations.'},
];

const HAPTICS_CHOICES: Choice<boolean>[] = [
  {value: true, name: 'Vibrate on tap', description: 'A light tick on buttons, pins and rooms.'},
  {value: false, name: 'No vibration', description: 'Taps stay silent.'},
];

export function AccessibilitySettings() {
  const {bottom} = useSafeAreaInsets();
  const {motionPreference, setMotionPreference} = useMotionPreference();
  const {isHapticsEnabled, setIsHapticsEnabled} = useHapticsPreference();

  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.content, {paddingBottom: bottom + 16}]}
    >
      <Animated.View entering={enterAnimation(0)}>
        <ChoiceSection
          title="Motion"
          choices={MOTION_CHOICES}
          chosen={motionPreference}
          onChoose={preference => {
            tapFeedback();
            setMotionPreference(preference);
          }}
        />
      </Animated.View>
      <Animated.View entering={enterAnimation(1)}>
        <ChoiceSection
          title="Haptics"
          choices={HAPTICS_CHOICES}
          chosen={isHapticsEnabled}
          onChoose={isEnabled => {
            // Stored first: the tap answers as it will from now on.
            setIsHapticsEnabled(isEnabled);
            tapFeedback();
          }}
        />
      </Animated.View>
    </ScrollView>
  );
}

type ChoiceSectionProps<T> = {
  title: string;
  choices: Choice<T>[];
  chosen: T;
  onChoose: (value: T) => void;
};

function ChoiceSection<T>({title, choices, chosen, onChoose}: ChoiceSectionProps<T>) {
  return (
    <CardSection title={title}>
      <View accessibilityRole="radiogroup" accessibilityLabel={title}>
        {choices.map(({value, name, description}) => (
          <CardRow
            key={name}
            accessibilityRole="radio"
            aria-checked={value === chosen}
            onPress={() => onChoose(value)}
          >
            <View style={styles.texts}>
              <Text style={styles.name}>{name}</Text>
              <Text style={styles.description}>{description}</Text>
            </View>
            {value === chosen && <Check size={20} color={TEXT_PRIMARY} />}
          </CardRow>
        ))}
      </View>
    </CardSection>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  content: {gap: 16, padding: 16},
  texts: {flex: 1},
  name: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  description: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: SECONDARY_TEXT_COLOR,
  },
});
