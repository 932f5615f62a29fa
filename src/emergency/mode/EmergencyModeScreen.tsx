import {useIsFocused, useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {Navigation} from 'lucide-react-native';
import {useEffect, useState} from 'react';
import {ScrollView, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {UserStackParams} from '../../routes';
import {RIPPLE_ON_DARK, TEXT_PRIMARY} from '../../ui/colorTokens';
import {LiveRegion} from '../../ui/LiveRegion';
import {PillButton} from '../../ui/PillButton';
import {lastAlertId} from '../alerts/alertQueue';
import {checkAlertStatus} from '../alerts/alertStatus';
import {
  alertStatus,
  canAlertAgain,
  isWaitingForSignal,
  KEEP_OPEN_TEXT,
  timelineRows,
} from '../alerts/alertTexts';
import {reportSafe} from '../alerts/checkIns';
import {useEmergencyState} from '../alerts/emergencyStorage';
import {useAlert} from '../alerts/useAlertEvents';
import {endEmergency, isEmergencyRouteRunning} from '../emergencyRoute';
import {useAsksWhetherSafe} from '../safetyAskers';
import {Timeline} from '../timeline/Timeline';
import {EmergencyClockPill} from './EmergencyClockPill';
import {bannerClockText} from './emergencyClock';
import {SCREEN_PADDING, styles} from './emergencyModeStyles';
import {SafetySheet} from './SafetySheet';
import {useEmergencyClock} from './useEmergencyClock';

const POLL_MILLISECONDS = 15_000;
const ROUTE_ICON_SIZE = 20;
const ROUTE_ICON_COLOR = TEXT_PRIMARY;

const NO_ALERT = {title: "You haven't alerted responders", detail: 'Alert them if you need help.'};

/** The student's view of the current emergency: how the alert stands, and what to do next. */
export function EmergencyModeScreen() {
  const {bottom} = useSafeAreaInsets();
  const navigation = useNavigation<NativeStackNavigationProp<UserStackParams>>();
  const [isAskingIfSafe, setIsAskingIfSafe] = useState(false);
  useAsksWhetherSafe(isAskingIfSafe);
  useStatusPolling();
  const alertId = useEmergencyState(lastAlertId);
  // What is closed before the student's eyes stays there until they leave.
  const [shownAlertId, setShownAlertId] = useState(alertId);
  if (alertId && alertId !== shownAlertId) setShownAlertId(alertId);
  const isRouteRunning = useEmergencyState(isEmergencyRouteRunning);
  const {events, wait} = useAlert(shownAlertId);
  const {title, detail} = alertStatus(events, wait) ?? NO_ALERT;

  // The same question from the responders may have been answered on top of this one.
  useEffect(() => {
    if (!alertId) setIsAskingIfSafe(false);
  }, [alertId]);

  const handleSafe = () => {
    setIsAskingIfSafe(false);
    reportSafe();
    endEmergency();
    navigation.goBack();
  };

  return (
    <View style={styles.screen}>
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        <LiveRegion style={styles.status}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <Text style={styles.detail}>{detail}</Text>
          {isWaitingForSignal(events, wait) && <Text style={styles.detail}>{KEEP_OPEN_TEXT}</Text>}
        </LiveRegion>
        {events.length > 0 && (
          <View style={styles.section}>
            <Text accessibilityRole="header" style={styles.sectionTitle}>
              Timeline
            </Text>
            <Timeline rows={timelineRows(events, wait)} />
          </View>
        )}
      </ScrollView>
      <View style={[styles.buttons, {paddingBottom: bottom + SCREEN_PADDING}]}>
        {(!alertId || canAlertAgain(events, wait)) && (
          <PillButton
            rippleColor={RIPPLE_ON_DARK}
            onPress={() => navigation.navigate('Emergency')}
            style={[styles.pill, styles.alertPill]}
          >
            <Text style={styles.lightText}>Alert responders</Text>
          </PillButton>
        )}
        <PillButton
          rippleColor={RIPPLE_ON_DARK}
          onPress={() => setIsAskingIfSafe(true)}
          style={[styles.pill, styles.safePill]}
        >
          <Text style={styles.lightText}>Are you safe?</Text>
        </PillButton>
        {isRouteRunning && (
          <PillButton
            onPress={() => navigation.popTo('Map')}
            style={[styles.pill, styles.routePill]}
          >
            <Navigation size={ROUTE_ICON_SIZE} color={ROUTE_ICON_COLOR} />
            <Text style={styles.darkText}>Back to route</Text>
          </PillButton>
        )}
      </View>
      <SafetySheet
        isAsked={isAskingIfSafe}
        onSafe={handleSafe}
        onDone={() => setIsAskingIfSafe(false)}
      />
    </View>
  );
}

/** The header's right item. */
export function EmergencyHeaderClock() {
  const seconds = useEmergencyClock();
  return seconds === null ? null : (
    <EmergencyClockPill clockText={bannerClockText(seconds)} isOnWhite />
  );
}

function useStatusPolling() {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    checkAlertStatus();
    const timer = setInterval(checkAlertStatus, POLL_MILLISECONDS);
    return () => clearInterval(timer);
  }, [isFocused]);
}
