import {ScrollView, type StyleProp, Text, type TextStyle, View} from 'react-native';
import {RIPPLE_ON_DARK} from '../../ui/colorTokens';
import {EMERGENCY_COLOR} from '../../ui/emergencyColors';
import {FindingTheWay} from '../../ui/illustrations/FindingTheWay';
import {LiveRegion} from '../../ui/LiveRegion';
import {PillButton} from '../../ui/PillButton';
import {ILLUSTRATION_HEIGHT, styles} from '../../ui/sheets/actionSheetStyles';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import {SheetModal} from '../../ui/sheets/SheetModal';
import {WAIT_TEXTS} from '../alerts/alertTexts';
import type {HelpOutcome} from '../alerts/checkIns';
import {URGENCY_BADGES, URGENCY_OPTIONS, type Urgency} from '../alerts/urgencies';
import {SteadyButtons} from './SteadyButtons';
import {styles as ownStyles} from './safetySheetStyles';
import {useSafetyAnswer} from './useSafetyAnswer';

const QUESTION_MESSAGE = 'If you still need help,\nresponders get your location.';

const URGENCY_MESSAGES: Partial<Record<HelpOutcome, string>> = {
  failed: "Couldn't reach responders. Try again.",
  refused: "Your alert wasn't accepted. Call KVU Security.",
};

type Props = {
  isAsked: boolean;
  /** Under "Are you safe?", in place of the usual words. */
  message?: string | null;
  onSafe: () => void;
  /** The sheet was closed without "I'm safe". */
  onDone: () => void;
};

/** Asks "Are you safe?", and if not, how urgent it is. */
export function SafetySheet({isAsked, message = null, onSafe, onDone}: Props) {
  const answer = useSafetyAnswer(isAsked, onSafe, onDone);
  const {step, outcome} = answer;

  const {title, text} = {
    question: {title: 'Are you safe?', text: message ?? QUESTION_MESSAGE},
    urgency: {
      title: 'How urgent is it?',
      text: (outcome && URGENCY_MESSAGES[outcome]) ?? 'This tells responders who to reach first.',
    },
    told: {title: 'Responders were told', text: null},
    saved: {title: 'Saved', text: "No signal. It sends once you're back online."},
    'saved-while-open': {
      title: WAIT_TEXTS['kept-while-open'].title,
      text: WAIT_TEXTS['kept-while-open'].detail,
    },
  }[step];

  return (
    <SheetModal visible={answer.isOpen} onBack={answer.close} label={title}>
      <BottomSheet>
        <SheetCloseButton onPress={answer.close} />
        <View style={ownStyles.pictureAboveText}>
          <ScrollView style={ownStyles.scroller}>
            <LiveRegion style={styles.textGroup}>
              <Text
                accessibilityRole="header"
                textBreakStrategy="balanced"
                style={[styles.placeName, BALANCED]}
              >
                {title}
              </Text>
              {text && (
                <Text textBreakStrategy="balanced" style={[styles.message, BALANCED]}>
                  {text}
                </Text>
              )}
            </LiveRegion>
          </ScrollView>
          <View style={[styles.illustration, ownStyles.illustration]}>
            <FindingTheWay height={ILLUSTRATION_HEIGHT} accentColor={EMERGENCY_COLOR} />
          </View>
        </View>
        <SteadyButtons key={step} style={styles.buttons}>
          {step === 'question' && <SafeButton onPress={answer.saySafe} />}
          {step === 'question' && (
            <PillButton
              rippleColor={RIPPLE_ON_DARK}
              onPress={answer.needHelp}
              style={[ownStyles.pill, styles.needHelpPill]}
            >
              <Text style={styles.pillText}>I still need help</Text>
            </PillButton>
          )}
          {step === 'urgency' && (
            <UrgencyButtons isDisabled={answer.isSending} onChoose={answer.report} />
          )}
          {step === 'urgency' && <SafeButton onPress={answer.saySafe} />}
          {step !== 'question' && step !== 'urgency' && (
            <PillButton onPress={answer.close} style={[ownStyles.pill, styles.donePill]}>
              <Text style={styles.donePillText}>Okay</Text>
            </PillButton>
          )}
        </SteadyButtons>
      </BottomSheet>
    </SheetModal>
  );
}

const SafeButton = ({onPress}: {onPress: () => void}) => (
  <PillButton
    rippleColor={RIPPLE_ON_DARK}
    onPress={onPress}
    style={[ownStyles.pill, styles.safePill]}
  >
    <Text style={styles.pillText}>I'm safe</Text>
  </PillButton>
);

type UrgencyButtonsProps = {isDisabled: boolean; onChoose: (urgency: Urgency) => void};

const UrgencyButtons = ({isDisabled, onChoose}: UrgencyButtonsProps) =>
  URGENCY_OPTIONS.map(({urgency, label}) => {
    const {backgroundColor, textColor} = URGENCY_BADGES[urgency];
    return (
      <PillButton
        key={urgency}
        isDisabled={isDisabled}
        onPress={() => onChoose(urgency)}
        style={[ownStyles.pill, {backgroundColor}, isDisabled && styles.pillDisabled]}
      >
        <Text style={[styles.urgencyText, {color: textColor}]}>{label}</Text>
      </PillButton>
    );
  });

// Browsers balance lines by a style that the phone's text style has no name for.
const BALANCED = {textWrap: 'balance'} as StyleProp<TextStyle>;
