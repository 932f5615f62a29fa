import {StyleSheet, Text, View} from 'react-native';
import {URGENCY_BADGES, type Urgency} from '../../../emergency/alerts/urgencies';
import {FONT_FAMILY, FONT_SIZE_CAPTION} from '../../../ui/typography';

export function UrgencyBadge({urgency}: {urgency: Urgency}) {
  const {label, backgroundColor, textColor} = URGENCY_BADGES[urgency];
  return (
    <View style={[styles.badge, {backgroundColor}]}>
      <Text style={[styles.label, {color: textColor}]}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {paddingVertical: 3, paddingHorizontal: 8, borderRadius: 999},
  label: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_CAPTION,
    fontWeight: '700',
    letterSpacing: 0.5,
  },
});
