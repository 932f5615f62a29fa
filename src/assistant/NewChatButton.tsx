import {Plus} from 'lucide-react-native';
import {Pressable, StyleSheet, Text} from 'react-native';
import {tapFeedback} from '../base/preferences';
import {SURFACE, TEXT_PRIMARY} from '../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_SECONDARY} from '../ui/typography';
import {MINIMUM_TOUCH_SIZE, SMALL_TEXT_MAX_SCALE} from './assistantStyle';

export const NewChatButton = ({onPress}: {onPress: () => void}) => (
  <Pressable
    accessibilityRole="button"
    hitSlop={(MINIMUM_TOUCH_SIZE - HEIGHT) / 2}
    onPress={() => {
      tapFeedback();
      onPress();
    }}
    style={({pressed}) => [styles.button, pressed && styles.pressed]}
  >
    <Plus size={16} color={TEXT_PRIMARY} />
    <Text maxFontSizeMultiplier={SMALL_TEXT_MAX_SCALE} style={styles.label}>
      New chat
    </Text>
  </Pressable>
);

const HEIGHT = 34;

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: 6,
    height: HEIGHT,
    paddingHorizontal: 14,
    borderRadius: HEIGHT / 2,
    backgroundColor: SURFACE,
  },
  pressed: {opacity: 0.6},
  label: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
});
