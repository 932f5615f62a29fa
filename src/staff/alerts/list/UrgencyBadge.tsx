import {StyleSheet, Text, View} from 'react-native';
import {URGENCY_BADGES, type Urgency} from '../../../emergency/alerts/urgencies';
import {FONT_FAMILY, FONT_SIZE_CAPTION} from '../../../ui/typography';

/** Badges and times grow no further with the phone's text size: they leave room for the place. */
export const LARGEST_BADGE_SCALE = 1.3;

export function UrgencyBadge({urgency}: {urgency: Urgency}) {
  const {label, backgroundColor, textColor} = URGENCY_BADGES[urgency];
  return (
    <View style={[styles.badge, {backgroundColor}]}>
      <Text maxFontSizeMultiplier={LARGEST_BADGE_SCALE} style={[styles.label, {color: textColor}]}>
        {label}
      </Text>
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
