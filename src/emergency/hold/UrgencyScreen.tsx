import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {Check, Clock, Phone} from 'lucide-react-native';
import {ActivityIndicator, ScrollView, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {ASSEMBLY_NAME} from '../../building/routes/outdoorPaths';
import type {UserStackParams} from '../../routes';
import {BRAND_YELLOW, RIPPLE_ON_DARK} from '../../ui/colorTokens';
import {LiveRegion} from '../../ui/LiveRegion';
import {PillButton} from '../../ui/PillButton';
import {KEEP_OPEN_TEXT, PLACE_UNKNOWN_TEXT, WAIT_TEXTS} from '../alerts/alertTexts';
import {URGENCY_BADGES, URGENCY_OPTIONS, type Urgency} from '../alerts/urgencies';
import {SteadyButtons} from '../mode/SteadyButtons';
import {useAnnounceAlertScreen} from './alertScreens';
import {styles} from './urgencyScreenStyles';
import {type RaisingStep, useRaisedAlert} from './useRaisedAlert';

type StepText = {title: string; text?: string; isUrgent?: boolean};

const TEXTS: Record<RaisingStep, StepText> = {
  choose: {title: 'How urgent is it?'},
  sending: {title: 'Sending your alert'},
  sent: {title: 'Alert sent', text: 'Responders can see where you are.'},
  'sent-without-place': {title: 'Alert sent', text: PLACE_UNKNOWN_TEXT, isUrgent: true},
  queued: {
    title: 'Alert saved',
    text: "No signal. It sends by itself once you're back online.",
  },
  'queued-while-open': {
    title: WAIT_TEXTS['kept-while-open'].title,
    text: WAIT_TEXTS['kept-while-open'].detail,
    isUrgent: true,
  },
  refused: {title: "Your alert wasn't accepted", text: 'Call KVU Security now.', isUrgent: true},
  safe: {title: "You're marked safe"},
};

const DONE_SIGN = {Icon: Check, color: '#4CC38A'};
const WAITING_SIGN = {Icon: Clock, color: BRAND_YELLOW};

const SIGNS = {
  sent: DONE_SIGN,
  'sent-without-place': DONE_SIGN,
  safe: DONE_SIGN,
  queued: WAITING_SIGN,
  'queued-while-open': WAITING_SIGN,
  refused: {Icon: Phone, color: '#FF6B5E'},
};

/** Asks how urgent it is, raises the alert, and says what became of it. */
export function UrgencyScreen() {
  const insets = useSafeAreaInsets();
  useAnnounceAlertScreen();
  const navigation = useNavigation<NativeStackNavigationProp<UserStackParams>>();
  const {step, raise, startAgain} = useRaisedAlert();
  const {title, text, isUrgent} = TEXTS[step];

  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[
        styles.content,
        {paddingTop: insets.top + 48, paddingBottom: insets.bottom + 24},
      ]}
    >
      <LiveRegion isUrgent style={styles.texts}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {text && <Text style={[styles.text, isUrgent && styles.urgentText]}>{text}</Text>}
        {step === 'queued' && <Text style={styles.text}>{KEEP_OPEN_TEXT}</Text>}
      </LiveRegion>
      {step === 'choose' ? (
        <UrgencyChoice onChoose={raise} onCancel={navigation.goBack} />
      ) : (
        <>
          <OutcomeSign step={step} />
          <WayOn isRefused={step === 'refused'} onTryAgain={startAgain} />
        </>
      )}
    </ScrollView>
  );
}

type ChoiceProps = {onChoose: (urgency: Urgency) => void; onCancel: () => void};

const UrgencyChoice = ({onChoose, onCancel}: ChoiceProps) => (
  <SteadyButtons style={styles.buttons}>
    {URGENCY_OPTIONS.map(({urgency, label}) => {
      const {backgroundColor, textColor} = URGENCY_BADGES[urgency];
      return (
        <PillButton
          key={urgency}
          onPress={() => onChoose(urgency)}
          style={[styles.urgencyPill, {backgroundColor}]}
        >
          <Text style={[styles.urgencyText, {color: textColor}]}>{label}</Text>
        </PillButton>
      );
    })}
    <PillButton
      rippleColor={RIPPLE_ON_DARK}
      onPress={onCancel}
      style={[styles.pill, styles.darkPill]}
    >
      <Text style={styles.darkPillText}>Cancel</Text>
    </PillButton>
  </SteadyButtons>
);

/** Tells from afar what the texts say. */
function OutcomeSign({step}: {step: Exclude<RaisingStep, 'choose'>}) {
  if (step === 'sending') return <ActivityIndicator size="large" color={BRAND_YELLOW} />;
  const {Icon, color} = SIGNS[step];
  return (
    <View style={[styles.sign, {borderColor: color}]}>
      <Icon size={56} strokeWidth={2.5} color={color} />
    </View>
  );
}

/** Open from the start: the alert is on its way, whether or not anybody watches. */
function WayOn({isRefused, onTryAgain}: {isRefused: boolean; onTryAgain: () => void}) {
  const navigation = useNavigation<NativeStackNavigationProp<UserStackParams>>();
  const handleEvacuate = () =>
    navigation.popTo('Map', {
      roomName: ASSEMBLY_NAME,
      level: 1,
      searchedAt: Date.now(),
      evacuationKind: 'footbridge',
    });

  return (
    <SteadyButtons style={styles.buttons}>
      {isRefused && (
        <PillButton
          rippleColor={RIPPLE_ON_DARK}
          onPress={onTryAgain}
          style={[styles.pill, styles.alertPill]}
        >
          <Text style={styles.darkPillText}>Alert again</Text>
        </PillButton>
      )}
      <PillButton onPress={handleEvacuate} style={[styles.pill, styles.evacuatePill]}>
        <Text style={styles.evacuateText}>Evacuate</Text>
      </PillButton>
      <PillButton
        rippleColor={RIPPLE_ON_DARK}
        onPress={navigation.goBack}
        style={[styles.pill, styles.darkPill]}
      >
        <Text style={styles.darkPillText}>Close</Text>
      </PillButton>
    </SteadyButtons>
  );
}
