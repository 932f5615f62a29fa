import {ArrowRight, Info, Square} from 'lucide-react-native';
import {useEffect, useRef, useState} from 'react';
import {Pressable, StyleSheet, Text, TextInput, View} from 'react-native';
import Animated, {FadeIn, FadeOut} from 'react-native-reanimated';
import {tapFeedback} from '../base/preferences';
import {BRAND_YELLOW, DARK_CARD, SURFACE, TEXT_PRIMARY, WHITE} from '../ui/colorTokens';
import {PillButton} from '../ui/PillButton';
import {FONT_FAMILY, FONT_SIZE_CAPTION, SECONDARY_TEXT_COLOR} from '../ui/typography';
import {assistantStyles, SMALL_TEXT_MAX_SCALE} from './assistantStyle';
import {
  LIMIT_INFO_BUTTON_LABEL,
  LIMIT_INFO_TEXT,
  LIMIT_INFO_TITLE,
  MAX_QUESTION_LENGTH,
} from './assistantTexts';
import {questionField} from './questionField';

const FIELD_LABEL = 'Ask about the building';

/** "Send" becomes "Stop" under the thumb: its second tap must not take the question back. */
const STOP_DELAY_MILLISECONDS = 500;

type Props = {
  question: string;
  onChangeQuestion: (question: string) => void;
  onSend: () => void;
  onStop: () => void;
  isWaiting: boolean;
  questionsLeft: number;
  /** Of the day's questions, 0 to 1. */
  usedFraction: number;
};

/** Where the student writes a question, and sees how many are left today. */
export function AskInput({
  question,
  onChangeQuestion,
  onSend,
  onStop,
  isWaiting,
  questionsLeft,
  usedFraction,
}: Props) {
  const [isLimitShown, setIsLimitShown] = useState(false);
  const canSend = question.trim() !== '' && questionsLeft > 0 && !isWaiting;
  const isDisabled = !canSend && !isWaiting;

  const canStop = useRef(false);
  useEffect(() => {
    canStop.current = false;
    if (!isWaiting) return;
    const timer = setTimeout(() => {
      canStop.current = true;
    }, STOP_DELAY_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [isWaiting]);

  const field = questionField(() => {
    if (!canSend) return;
    tapFeedback();
    onSend();
  });

  return (
    <View style={styles.box}>
      <TextInput
        value={question}
        onChangeText={onChangeQuestion}
        placeholder={FIELD_LABEL}
        placeholderTextColor={SECONDARY_TEXT_COLOR}
        accessibilityLabel={FIELD_LABEL}
        maxLength={MAX_QUESTION_LENGTH}
        multiline
        enterKeyHint="send"
        {...field}
        style={[assistantStyles.body, styles.input, field.style]}
      />
      <View style={styles.footer}>
        <QuestionMeter
          questionsLeft={questionsLeft}
          usedFraction={usedFraction}
          isOpen={isLimitShown}
          onPress={() => setIsLimitShown(!isLimitShown)}
        />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isWaiting ? 'Stop' : 'Send'}
          aria-disabled={isDisabled}
          aria-busy={isWaiting}
          disabled={isDisabled}
          hitSlop={4}
          onPress={() => {
            if (isWaiting && !canStop.current) return;
            tapFeedback();
            if (isWaiting) onStop();
            else onSend();
          }}
          style={({pressed}) => [
            styles.send,
            isDisabled && styles.disabled,
            pressed && styles.pressed,
          ]}
        >
          {isWaiting ? (
            <Square size={14} color={BRAND_YELLOW} fill={BRAND_YELLOW} />
          ) : (
            <ArrowRight size={20} color={BRAND_YELLOW} />
          )}
        </Pressable>
      </View>
      {isLimitShown && <LimitCard onClose={() => setIsLimitShown(false)} />}
    </View>
  );
}

type MeterProps = Pick<Props, 'questionsLeft' | 'usedFraction'> & {
  isOpen: boolean;
  onPress: () => void;
};

const QuestionMeter = ({questionsLeft, usedFraction, isOpen, onPress}: MeterProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={`${questionsLeft} questions left today. When questions reset`}
    aria-expanded={isOpen}
    hitSlop={10}
    onPress={() => {
      tapFeedback();
      onPress();
    }}
    style={styles.meter}
  >
    <View style={styles.meterLine}>
      <Info size={14} color={isOpen ? TEXT_PRIMARY : SECONDARY_TEXT_COLOR} />
      <Text maxFontSizeMultiplier={SMALL_TEXT_MAX_SCALE} style={styles.meterText}>
        {`${questionsLeft} left today`}
      </Text>
    </View>
    <View style={styles.track}>
      <View style={[styles.fill, {width: `${usedFraction * 100}%`}]} />
    </View>
  </Pressable>
);

const LimitCard = ({onClose}: {onClose: () => void}) => (
  <Animated.View entering={FadeIn} exiting={FadeOut} style={styles.limitCard}>
    <Text style={assistantStyles.cardTitle}>{LIMIT_INFO_TITLE}</Text>
    <Text maxFontSizeMultiplier={SMALL_TEXT_MAX_SCALE} style={assistantStyles.body}>
      {LIMIT_INFO_TEXT}
    </Text>
    <PillButton onPress={onClose} style={[assistantStyles.pill, styles.limitButton]}>
      <Text style={assistantStyles.pillText}>{LIMIT_INFO_BUTTON_LABEL}</Text>
    </PillButton>
  </Animated.View>
);

const MAX_INPUT_HEIGHT = 88;
const SEND_SIZE = 38;
const LIMIT_CARD_WIDTH = 240;
const LIMIT_CARD_GAP = 8;

const styles = StyleSheet.create({
  box: {
    gap: 8,
    padding: 12,
    borderRadius: 24,
    borderWidth: 1,
    borderStyle: 'dotted',
    borderColor: '#141413',
    backgroundColor: SURFACE,
  },
  input: {
    minHeight: 30,
    maxHeight: MAX_INPUT_HEIGHT,
    paddingVertical: 4,
    paddingHorizontal: 6,
    textAlignVertical: 'top',
    borderRadius: 12,
    outlineOffset: 2,
  },
  footer: {flexDirection: 'row', alignItems: 'center', gap: 10},
  meter: {flex: 1, gap: 6, paddingHorizontal: 6},
  meterLine: {flexDirection: 'row', alignItems: 'center', gap: 6},
  meterText: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_CAPTION, color: SECONDARY_TEXT_COLOR},
  track: {height: 3, borderRadius: 2, overflow: 'hidden', backgroundColor: '#E1E1E6'},
  fill: {height: 3, backgroundColor: DARK_CARD},
  send: {
    width: SEND_SIZE,
    height: SEND_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SEND_SIZE / 2,
    backgroundColor: DARK_CARD,
  },
  disabled: {opacity: 0.4},
  pressed: {opacity: 0.7},
  limitCard: {
    position: 'absolute',
    bottom: '100%',
    left: 0,
    width: LIMIT_CARD_WIDTH,
    marginBottom: LIMIT_CARD_GAP,
    gap: 8,
    padding: 16,
    borderRadius: 20,
    backgroundColor: WHITE,
    boxShadow: '0 4px 20px #00000026',
  },
  limitButton: {backgroundColor: BRAND_YELLOW},
});
