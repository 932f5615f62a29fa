import {useIsFocused, useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {ChevronRight} from 'lucide-react-native';
import {Pressable, ScrollView, StyleSheet, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {tapFeedback} from '../../base/preferences';
import type {UserStackParams} from '../../routes';
import {BRAND_YELLOW, RIPPLE_ON_LIGHT, SURFACE, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {EmptyStateMessage} from '../../ui/EmptyStateMessage';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../../ui/emptyStateStyles';
import {enterAnimation} from '../../ui/enterAnimation';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';
import {type AlertSummary, alertSummaries, dateAndTime} from '../alerts/alertTexts';
import {useAlertEvents} from '../alerts/useAlertEvents';
import {EmptyAlerts} from './EmptyAlerts';

const SCREEN_PADDING = 16;

/** The alerts that the account raised, newest first. */
export function AlertHistoryScreen() {
  const {bottom} = useSafeAreaInsets();
  // Draws again when the user comes back, as alerts grow old meanwhile.
  useIsFocused();
  const summaries = alertSummaries(useAlertEvents());

  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.rows, {paddingBottom: bottom + SCREEN_PADDING}]}
    >
      {summaries.length === 0 && (
        <EmptyStateMessage
          illustration={
            <EmptyAlerts height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />
          }
          title="No alerts yet"
        />
      )}
      {summaries.map((summary, index) => (
        <Animated.View key={summary.alertId} entering={enterAnimation(index)}>
          <AlertRow summary={summary} />
        </Animated.View>
      ))}
    </ScrollView>
  );
}

function AlertRow({summary: {alertId, urgencyLabel, madeAt}}: {summary: AlertSummary}) {
  const navigation = useNavigation<NativeStackNavigationProp<UserStackParams>>();
  return (
    <View style={styles.clip}>
      <Pressable
        accessibilityRole="button"
        android_ripple={{color: RIPPLE_ON_LIGHT}}
        onPress={() => {
          tapFeedback();
          navigation.navigate('AlertTimeline', {alertId});
        }}
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <Text style={styles.title}>{urgencyLabel}</Text>
          <Text style={styles.time}>{dateAndTime(madeAt)}</Text>
        </View>
        <ChevronRight size={20} color={SECONDARY_TEXT_COLOR} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  rows: {flexGrow: 1, gap: 8, padding: SCREEN_PADDING},
  clip: {borderRadius: 16, overflow: 'hidden'},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingVertical: 12,
    paddingHorizontal: 16,
    backgroundColor: SURFACE,
  },
  pressed: {opacity: 0.8},
  texts: {flex: 1, gap: 2},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  time: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
});
