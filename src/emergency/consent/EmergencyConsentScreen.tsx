import {ScrollView, StyleSheet} from 'react-native';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {WHITE} from '../../ui/colorTokens';
import {enterAnimation} from '../../ui/enterAnimation';
import {ConsentText} from './ConsentText';

const SCREEN_PADDING = 16;

/** The consent text to read at any time. Nothing is accepted here. */
export function EmergencyConsentScreen() {
  const {bottom} = useSafeAreaInsets();
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={styles.screen}
      contentContainerStyle={{padding: SCREEN_PADDING, paddingBottom: SCREEN_PADDING + bottom}}
    >
      <Animated.View entering={enterAnimation(0)}>
        <ConsentText />
      </Animated.View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: WHITE}});
