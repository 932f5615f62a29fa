import {StyleSheet, Text} from 'react-native';
import Animated from 'react-native-reanimated';
import {TEXT_PRIMARY} from '../../ui/colorTokens';
import {enterAnimation} from '../../ui/enterAnimation';
import {FONT_FAMILY, FONT_SIZE_TITLE} from '../../ui/typography';

/** The title of a console screen. It enters first, so the blocks below count from 1. */
export const ScreenTitle = ({title}: {title: string}) => (
  <Animated.View entering={enterAnimation(0)}>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
  </Animated.View>
);

const styles = StyleSheet.create({
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
