import {ActivityIndicator, StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW} from '../../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../../ui/typography';
import {type MissingAlert, useMissingAlert} from './useMissingAlert';

const TEXTS: Record<MissingAlert, string> = {
  loading: 'Loading the alert',
  unreachable: "The alert couldn't be loaded. Trying again.",
  gone: 'This alert is no longer available.',
};

/** Takes the place of an alert that isn't there, or not yet. */
export function MissingAlertNote() {
  const reason = useMissingAlert();
  return (
    <View style={styles.note}>
      {reason !== 'gone' && <ActivityIndicator aria-hidden color={BRAND_YELLOW} size="large" />}
      <Text role="status" style={styles.text}>
        {TEXTS[reason]}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32},
  text: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    color: SECONDARY_TEXT_COLOR,
    textAlign: 'center',
  },
});
