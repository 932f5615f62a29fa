import {X} from 'lucide-react-native';
import {useState} from 'react';
import {ScrollView, Text, View} from 'react-native';
import {GestureDetector} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {tapFeedback} from '../../base/preferences';
import {isOffline} from '../../platform/network/isOffline';
import {useNetworkState} from '../../platform/network/reachability';
import {lastKnownPosition} from '../../positioning/lastKnownPosition';
import {RIPPLE_ON_DARK, WHITE} from '../../ui/colorTokens';
import {ErrorText} from '../../ui/ErrorText';
import {PillButton} from '../../ui/PillButton';
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import {alertPlace} from '../alerts/alertRecord';
import {floorLabel} from '../alerts/alertTexts';
import {knownFloorId} from '../alerts/knownPlace';
import {canStartHold} from '../consent/consentRules';
import {EMERGENCY_NOTICE} from '../consent/consentTexts';
import {EmergencyConsentModal} from '../consent/EmergencyConsentModal';
import {useEmergencyConsent} from '../consent/useEmergencyConsent';
import {useAnnounceAlertScreen} from './alertScreens';
import {styles} from './emergencyHoldStyles';
import {HoldButton} from './HoldButton';
import {useHold} from './useHold';
import {useSwipeToClose} from './useSwipeToClose';

type Props = {
  holdDurationMs?: number;
  onTrigger?: () => void;
  onCancel?: () => void;
  onClose?: () => void;
};

/** One large button: held for two seconds, it leads on to the alert. */
export function EmergencyHold({holdDurationMs = 2000, onTrigger, onCancel, onClose}: Props) {
  const insets = useSafeAreaInsets();
  useAnnounceAlertScreen();
  const {isConsentNeeded, acceptConsent} = useEmergencyConsent();
  const [isConsentDismissed, setIsConsentDismissed] = useState(false);
  const [isConfirming, setIsConfirming] = useState(false);
  const hold = useHold({holdDurationMs, onTrigger: () => onTrigger?.(), onCancel});
  // A thumb that slides while it holds must not drag the screen away.
  const {swipeGesture, swipeStyle} = useSwipeToClose(() => onClose?.(), !hold.isHolding);

  const askForConsentOr = (begin: () => void) => () => {
    if (canStartHold(isConsentNeeded)) {
      begin();
      return;
    }
    tapFeedback();
    setIsConsentDismissed(false);
  };

  return (
    <View style={styles.behind}>
      <GestureDetector gesture={swipeGesture}>
        <Animated.View
          style={[
            styles.screen,
            {paddingTop: insets.top + 8, paddingBottom: insets.bottom + 16},
            swipeStyle,
          ]}
        >
          <PillButton
            label="Close"
            rippleColor={RIPPLE_ON_DARK}
            onPress={() => onClose?.()}
            frameStyle={styles.closeFrame}
            style={styles.close}
          >
            <X size={22} color={WHITE} />
          </PillButton>
          <View style={styles.heading}>
            <Text accessibilityRole="header" style={styles.title}>
              Hold to alert responders
            </Text>
            <Text style={[styles.hint, hold.isHolding && styles.hintHolding]}>
              {hold.isHolding ? 'Keep holding' : 'Let go to cancel'}
            </Text>
          </View>
          <View style={styles.middle}>
            <HoldButton
              isHolding={hold.isHolding}
              fill={hold.fill}
              onPressIn={askForConsentOr(hold.press)}
              onPressOut={hold.release}
              onAssistivePress={askForConsentOr(() => setIsConfirming(true))}
            />
          </View>
          <AlertNotes />
        </Animated.View>
      </GestureDetector>
      <ConfirmModal
        visible={isConfirming}
        title="Alert responders?"
        message="Next, you choose how urgent it is."
        confirmText="Alert responders"
        onConfirm={() => {
          setIsConfirming(false);
          hold.trigger();
        }}
        onCancel={() => setIsConfirming(false)}
      />
      <EmergencyConsentModal
        visible={isConsentNeeded && !isConsentDismissed}
        onAccept={acceptConsent}
        onDismiss={() => setIsConsentDismissed(true)}
      />
    </View>
  );
}

/** Where the alert says that the user is, and what to know before sending it. */
function AlertNotes() {
  const isPhoneOffline = isOffline(useNetworkState());
  const [floor] = useState(
    () => floorLabel(knownFloorId(alertPlace(lastKnownPosition()))) ?? 'Floor not known',
  );
  return (
    <ScrollView style={styles.notes} contentContainerStyle={styles.notesContent}>
      <Text style={styles.floor}>{floor}</Text>
      <ErrorText
        text={isPhoneOffline ? "No signal. It sends once you're back online." : null}
        style={styles.offline}
      />
      <Text style={styles.notice}>{EMERGENCY_NOTICE}</Text>
    </ScrollView>
  );
}
