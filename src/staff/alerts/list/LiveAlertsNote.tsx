import {CloudOff} from 'lucide-react-native';
import {StyleSheet, Text} from 'react-native';
import {clockTime} from '../../../emergency/alerts/alertTexts';
import {DARK_CARD} from '../../../ui/colorTokens';
import {EMERGENCY_COLOR, ON_EMERGENCY_COLOR} from '../../../ui/emergencyColors';
import {LiveRegion} from '../../../ui/LiveRegion';
import {FONT_FAMILY, FONT_SIZE_SECONDARY} from '../../../ui/typography';
import {type AlertLoading, NOT_LOADED_TEXTS} from '../data/alertLoading';

/** Tells staff when there may be alerts that they don't see. */
export function LiveAlertsNote({loading}: {loading: AlertLoading}) {
  const text = noteText(loading);
  const isLoading = loading.state === 'loading';
  return (
    <LiveRegion isUrgent style={[styles.note, isLoading && styles.calmNote]}>
      {text !== null && (
        <>
          {!isLoading && <CloudOff size={18} color={ON_EMERGENCY_COLOR} />}
          <Text style={styles.text}>{text}</Text>
        </>
      )}
    </LiveRegion>
  );
}

function noteText(loading: AlertLoading): string | null {
  if (loading.state !== 'loaded') return NOT_LOADED_TEXTS[loading.state];
  if (loading.staleSince === null) return null;
  const time = clockTime(new Date(loading.staleSince).toISOString());
  return `Can't reach the server. Last updated ${time}.`;
}

const styles = StyleSheet.create({
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: EMERGENCY_COLOR,
  },
  calmNote: {backgroundColor: DARK_CARD},
  text: {
    flexShrink: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: ON_EMERGENCY_COLOR,
  },
});
