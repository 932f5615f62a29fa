import {Sparkles} from 'lucide-react-native';
import {useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';
import Animated, {
  FadeIn,
  FadeOut,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import {SECONDARY_TEXT_COLOR} from '../ui/typography';
import {assistantStyles} from './assistantStyle';
import {THINKING_WORDS} from './assistantTexts';

const THINKING_WORD_DURATION = 1500;
const THINKING_WORD_FADE_DURATION = 250;
const THINKING_PULSE_DURATION = 600;
const THINKING_DIM_OPACITY = 0.3;

const randomWord = () => Math.floor(Math.random() * THINKING_WORDS.length);

/** Shows that the question is being answered. */
export function ThinkingStatus({isMotionReduced}: {isMotionReduced: boolean}) {
  const [word, setWord] = useState(randomWord);
  useEffect(() => {
    const timer = setInterval(
      () => setWord(shown => (shown + 1) % THINKING_WORDS.length),
      THINKING_WORD_DURATION,
    );
    return () => clearInterval(timer);
  }, []);

  return (
    <Animated.View
      entering={isMotionReduced ? undefined : FadeIn}
      exiting={isMotionReduced ? undefined : FadeOut}
      accessible
      accessibilityLabel="Finding the room"
      style={styles.status}
    >
      <PulsingIcon isStill={isMotionReduced} />
      <Animated.Text
        key={word}
        entering={isMotionReduced ? undefined : FadeIn.duration(THINKING_WORD_FADE_DURATION)}
        style={[assistantStyles.body, styles.word]}
      >
        {`${THINKING_WORDS[word]}…`}
      </Animated.Text>
    </Animated.View>
  );
}

function PulsingIcon({isStill}: {isStill: boolean}) {
  const opacity = useSharedValue(1);
  useEffect(() => {
    opacity.value = isStill
      ? 1
      : withRepeat(withTiming(THINKING_DIM_OPACITY, {duration: THINKING_PULSE_DURATION}), -1, true);
  }, [isStill, opacity]);
  const pulse = useAnimatedStyle(() => ({opacity: opacity.value}));
  return (
    <Animated.View style={pulse}>
      <Sparkles size={18} color={SECONDARY_TEXT_COLOR} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  status: {flexDirection: 'row', alignItems: 'center', gap: 8},
  word: {color: SECONDARY_TEXT_COLOR},
});
