import {Pressable, StyleSheet, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {tapFeedback} from '../base/preferences';
import {SURFACE, TEXT_PRIMARY} from '../ui/colorTokens';
import {enterAnimation} from '../ui/enterAnimation';
import {FONT_FAMILY, FONT_SIZE_TITLE, SECONDARY_TEXT_COLOR} from '../ui/typography';
import {AssistantMark} from './AssistantMark';
import {assistantStyles} from './assistantStyle';
import {SUGGESTED_PROMPTS} from './assistantTexts';

/** What the assistant is for, and questions to begin with. */
export const AssistantEmptyState = ({onSelectPrompt}: {onSelectPrompt: (text: string) => void}) => (
  <View style={styles.prompts}>
    <Animated.View entering={enterAnimation(0)} style={styles.intro}>
      <AssistantMark size={64} />
      <Text accessibilityRole="header" style={styles.title}>
        Ask about the building
      </Text>
      <Text style={[assistantStyles.body, styles.line]}>
        Describe what you need and this will point you to the right room.
      </Text>
    </Animated.View>
    {SUGGESTED_PROMPTS.map((prompt, index) => (
      <Animated.View key={prompt} entering={enterAnimation(index + 1)}>
        <Pressable
          accessibilityRole="button"
          accessibilityHint="Asks the assistant this question"
          onPress={() => {
            tapFeedback();
            onSelectPrompt(prompt);
          }}
          style={({pressed}) => [styles.prompt, pressed && styles.pressed]}
        >
          <Text style={assistantStyles.body}>{prompt}</Text>
        </Pressable>
      </Animated.View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  prompts: {gap: 8},
  intro: {alignItems: 'center', gap: 8, marginBottom: 16},
  title: {
    marginTop: 8,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  line: {textAlign: 'center', color: SECONDARY_TEXT_COLOR},
  prompt: {
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: SURFACE,
  },
  pressed: {opacity: 0.6},
});
