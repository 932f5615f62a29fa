import {Info, Navigation, Siren} from 'lucide-react-native';
import {useEffect} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import Animated, {FadeIn} from 'react-native-reanimated';
import {PoiGlyph} from '../map/scene/rooms/PoiIcons';
import {say} from '../platform/system/say';
import type {SearchResult} from '../search/roomSearch';
import {
  BRAND_YELLOW,
  DARK_CARD,
  RIPPLE_ON_DARK,
  SURFACE,
  TEXT_PRIMARY,
  WHITE,
} from '../ui/colorTokens';
import {enterAnimation} from '../ui/enterAnimation';
import {PillButton} from '../ui/PillButton';
import {SECONDARY_TEXT_COLOR} from '../ui/typography';
import {assistantStyles} from './assistantStyle';
import {
  ANSWER_LEAD,
  EMERGENCY_MODE_LABEL,
  EMERGENCY_TEXT,
  EMERGENCY_TITLE,
  NEAREST_EXIT_LABEL,
} from './assistantTexts';
import type {ChatMessage} from './conversation';
import {ThinkingStatus} from './ThinkingStatus';
import {useTypedText} from './useTypedText';

const CARD_FADE_DURATION = 300;

type Actions = {
  onTakeMeThere: (result: SearchResult) => void;
  onEmergencyMode: () => void;
  onNearestExit: () => void;
};

type Props = Actions & {messages: ChatMessage[]; isWaiting: boolean; isMotionReduced: boolean};

export const ChatThread = ({messages, isWaiting, isMotionReduced, ...actions}: Props) => (
  <View style={styles.thread}>
    {messages.map(message => (
      <Message
        key={message.id}
        message={message}
        isMotionReduced={isMotionReduced}
        actions={actions}
      />
    ))}
    {isWaiting && <ThinkingStatus isMotionReduced={isMotionReduced} />}
  </View>
);

type MessageProps = {message: ChatMessage; isMotionReduced: boolean; actions: Actions};

function Message({message, isMotionReduced, actions}: MessageProps) {
  switch (message.kind) {
    case 'question':
      return (
        <Animated.View
          entering={isMotionReduced ? undefined : enterAnimation(0)}
          style={styles.question}
        >
          <Text selectable style={assistantStyles.body}>
            {message.text}
          </Text>
        </Animated.View>
      );
    case 'answer':
      return (
        <AnswerMessage
          explanation={message.explanation}
          result={message.result}
          isMotionReduced={isMotionReduced}
          onTakeMeThere={actions.onTakeMeThere}
        />
      );
    case 'emergency':
      return <EmergencyAnswerCard {...actions} isMotionReduced={isMotionReduced} />;
    case 'notice':
      return <NoticeMessage text={message.text} isMotionReduced={isMotionReduced} />;
  }
}

/** Whoever can't see the thread hears that the reply is there. */
const useSpokenReply = (text: string) => useEffect(() => say(text), [text]);

const cardFade = (isMotionReduced: boolean) =>
  isMotionReduced ? undefined : FadeIn.duration(CARD_FADE_DURATION);

type AnswerProps = {
  explanation: string | null;
  result: SearchResult;
  isMotionReduced: boolean;
  onTakeMeThere: Actions['onTakeMeThere'];
};

function AnswerMessage({explanation, result, isMotionReduced, onTakeMeThere}: AnswerProps) {
  const text = explanation === null ? ANSWER_LEAD : `${explanation} ${ANSWER_LEAD}`;
  const {shownText, isDone} = useTypedText(text, !isMotionReduced);
  useSpokenReply(`${text} ${result.label}, floor ${result.room.level}`);
  return (
    <View style={styles.answer}>
      <Text selectable accessibilityLabel={text} style={assistantStyles.body}>
        {shownText}
      </Text>
      {isDone && (
        <Animated.View entering={cardFade(isMotionReduced)}>
          <RoomAnswerCard result={result} onTakeMeThere={onTakeMeThere} />
        </Animated.View>
      )}
    </View>
  );
}

type RoomCardProps = Pick<AnswerProps, 'result' | 'onTakeMeThere'>;

const RoomAnswerCard = ({result, onTakeMeThere}: RoomCardProps) => (
  <View style={assistantStyles.card}>
    <Text style={assistantStyles.cardTitle}>{result.label}</Text>
    <Text style={[assistantStyles.body, styles.secondary]}>
      {`Floor ${result.room.level} · ${result.categoryName}`}
    </Text>
    <PillButton
      label={`Take me to ${result.label}`}
      onPress={() => onTakeMeThere(result)}
      frameStyle={styles.firstButton}
      style={[assistantStyles.pill, styles.yellowPill]}
    >
      <Navigation size={18} color={TEXT_PRIMARY} />
      <Text style={assistantStyles.pillText}>Take me there</Text>
    </PillButton>
  </View>
);

function NoticeMessage({text, isMotionReduced}: {text: string; isMotionReduced: boolean}) {
  const {shownText} = useTypedText(text, !isMotionReduced);
  useSpokenReply(text);
  return (
    <Animated.View
      entering={isMotionReduced ? undefined : FadeIn}
      accessible
      accessibilityLabel={text}
      style={styles.notice}
    >
      <Info size={18} color={SECONDARY_TEXT_COLOR} style={styles.noticeIcon} />
      <Text style={[assistantStyles.body, styles.noticeText]}>{shownText}</Text>
    </Animated.View>
  );
}

type EmergencyProps = Actions & {isMotionReduced: boolean};

function EmergencyAnswerCard({isMotionReduced, onEmergencyMode, onNearestExit}: EmergencyProps) {
  useSpokenReply(`${EMERGENCY_TITLE} ${EMERGENCY_TEXT}`);
  return (
    <Animated.View entering={cardFade(isMotionReduced)} style={assistantStyles.card}>
      <View style={styles.emergencyTexts}>
        <Text style={assistantStyles.cardTitle}>{EMERGENCY_TITLE}</Text>
        <Text style={assistantStyles.body}>{EMERGENCY_TEXT}</Text>
      </View>
      <PillButton
        onPress={onEmergencyMode}
        rippleColor={RIPPLE_ON_DARK}
        frameStyle={styles.firstButton}
        style={[assistantStyles.pill, styles.darkPill]}
      >
        <Siren size={18} color={WHITE} />
        <Text style={[assistantStyles.pillText, styles.darkPillText]}>{EMERGENCY_MODE_LABEL}</Text>
      </PillButton>
      <PillButton
        onPress={onNearestExit}
        frameStyle={styles.nextButton}
        style={[assistantStyles.pill, styles.yellowPill]}
      >
        <PoiGlyph category="fire-exit" size={20} color={TEXT_PRIMARY} />
        <Text style={assistantStyles.pillText}>{NEAREST_EXIT_LABEL}</Text>
      </PillButton>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  thread: {gap: 16},
  question: {
    alignSelf: 'flex-end',
    maxWidth: '78%',
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 20,
    borderBottomRightRadius: 6,
    backgroundColor: SURFACE,
  },
  answer: {gap: 10},
  secondary: {color: SECONDARY_TEXT_COLOR},
  notice: {flexDirection: 'row', gap: 8},
  noticeIcon: {marginTop: 2},
  noticeText: {flex: 1, color: SECONDARY_TEXT_COLOR},
  emergencyTexts: {gap: 4},
  firstButton: {marginTop: 12},
  nextButton: {marginTop: 6},
  yellowPill: {backgroundColor: BRAND_YELLOW},
  darkPill: {backgroundColor: DARK_CARD},
  darkPillText: {color: WHITE},
});
