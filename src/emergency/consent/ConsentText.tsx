import {StyleSheet, Text, View} from 'react-native';
import {TEXT_PRIMARY} from '../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';
import {CONSENT_INTRO, CONSENT_SECTIONS} from './consentTexts';

/** What an alert sends, who sees it and for how long. */
export const ConsentText = () => (
  <View style={styles.sections}>
    <Text style={styles.intro}>{CONSENT_INTRO}</Text>
    {CONSENT_SECTIONS.map(section => (
      <View key={section.title} style={styles.section}>
        <Text accessibilityRole="header" style={styles.title}>
          {section.title}
        </Text>
        {'text' in section ? (
          <Text style={styles.text}>{section.text}</Text>
        ) : (
          section.bullets.map(bullet => (
            <View key={bullet} style={styles.bulletRow}>
              <Text aria-hidden importantForAccessibility="no" style={styles.text}>
                •
              </Text>
              <Text style={[styles.text, styles.bulletText]}>{bullet}</Text>
            </View>
          ))
        )}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  sections: {gap: 16},
  intro: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: TEXT_PRIMARY},
  section: {gap: 6},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  text: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    lineHeight: 20,
    color: SECONDARY_TEXT_COLOR,
  },
  bulletRow: {flexDirection: 'row', gap: 8},
  bulletText: {flex: 1},
});
