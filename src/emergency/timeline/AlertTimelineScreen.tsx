import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {useEffect} from 'react';
import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {UserStackParams} from '../../routes';
import {TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';
import {refreshAlertTimeline} from '../alerts/alertStatus';
import {alertStatus, timelineRows} from '../alerts/alertTexts';
import {useAlert} from '../alerts/useAlertEvents';
import {Timeline} from './Timeline';

const SCREEN_PADDING = 16;

type Props = NativeStackScreenProps<UserStackParams, 'AlertTimeline'>;

/** What became of one alert: as the phone knows it, then as the backend does. */
export function AlertTimelineScreen({route}: Props) {
  const {alertId} = route.params;
  const {bottom} = useSafeAreaInsets();
  const {events, wait} = useAlert(alertId);
  const status = alertStatus(events, wait);

  // What it brings lands in the history, which draws this screen again.
  useEffect(() => {
    refreshAlertTimeline(alertId);
  }, [alertId]);

  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.content, {paddingBottom: bottom + SCREEN_PADDING}]}
    >
      {status && (
        <View style={styles.status}>
          <Text accessibilityRole="header" style={styles.title}>
            {status.title}
          </Text>
          <Text style={styles.detail}>{status.detail}</Text>
        </View>
      )}
      <Timeline rows={timelineRows(events, wait)} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  content: {gap: 24, padding: SCREEN_PADDING},
  status: {gap: 4},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  detail: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
});
