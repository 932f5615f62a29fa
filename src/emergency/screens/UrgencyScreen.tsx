import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useEffect, useState} from 'react';
import {ActivityIndicator, ScrollView, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {UserStackParams} from '../../app/navigation/routes';
import {ASSEMBLY_NAME} from '../../building/outdoorPaths';
import {BRAND_YELLOW, RIPPLE_ON_DARK} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {URGENCY_BADGES, URGENCY_OPTIONS, type Urgency} from '../urgencies';
import {styles} from './urgencyScreenStyles';
import {useRaisedAlert} from './useRaisedAlert';

/** A second tap of a shaking thumb must not press what has just taken the place of a button. */
const STEADY_MILLISECONDS = 600;

const OUTCOME_TEXTS = {
  sending: {title: 'Sending your alert', text: null},
  sent: {title: 'Alert sent', text: 'Responders can see where you are.'},
  queued: {
    title: 'Alert saved',
    text: "No signal. It sends by itself once you're back online.",
  },
  refused: {title: "Your alert wasn't accepted", text: 'Call KVU Security now.'},
};

/** Asks how urgent it is, raises the alert, and says what became of it. */
export function UrgencyScreen() {
  const insets = useSafeAreaInsets();
  const navigation = useNavigation<NativeStackNavigationProp<UserStackParams>>();
  const {step, raise, startAgain} = useRaisedAlert();

  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[
        styles.content,
        {paddingTop: insets.top + 48, paddingBottom: insets.bottom + 24},
      ]}
    >
      {step === 'choose' ? (
        <UrgencyChoice onChoose={raise} onCancel={navigation.goBack} />
      ) : (
        <>
          <View accessibilityLiveRegion="assertive" style={styles.texts}>
            <Text accessibilityRole="header" style={styles.title}>
              {OUTCOME_TEXTS[step].title}
            </Text>
            {OUTCOME_TEXTS[step].text && (
              <Text style={styles.text}>{OUTCOME_TEXTS[step].text}</Text>
            )}
          </View>
          {step === 'sending' && <ActivityIndicator size="large" color={BRAND_YELLOW} />}
          <WayOn isRefused={step === 'refused'} onTryAgain={startAgain} />
        </>
      )}
    </ScrollView>
  );
}

type ChoiceProps = {onChoose: (urgency: Urgency) => void; onCancel: () => void};

const UrgencyChoice = ({onChoose, onCancel}: ChoiceProps) => (
  <>
    <Text accessibilityRole="header" style={styles.title}>
      How urgent is it?
    </Text>
    <View style={styles.buttons}>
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
    </View>
  </>
);

/** Open from the start: the alert is on its way, whether or not anybody watches. */
function WayOn({isRefused, onTryAgain}: {isRefused: boolean; onTryAgain: () => void}) {
  const navigation = useNavigation<NativeStackNavigationProp<UserStackParams>>();
  const [isSteady, setIsSteady] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsSteady(true), STEADY_MILLISECONDS);
    return () => clearTimeout(timer);
  }, []);

  const handleEvacuate = () =>
    navigation.popTo('Map', {
      roomName: ASSEMBLY_NAME,
      level: 1,
      searchedAt: Date.now(),
      evacuationKind: 'footbridge',
    });

  return (
    <View style={[styles.buttons, !isSteady && styles.buttonsUnsteady]}>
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
    </View>
  );
}
