import {StyleSheet} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SCREEN_PADDING} from './adminScreenStyles';

/** Keeps the last block clear of the floating tab bar. */
const TAB_BAR_CLEARANCE = 160;

/** The space around the blocks of a console screen without a header. */
export function useAdminFrame() {
  const {top} = useSafeAreaInsets();
  return [styles.content, {paddingTop: top + 8}];
}

const styles = StyleSheet.create({
  content: {flexGrow: 1, paddingHorizontal: SCREEN_PADDING, paddingBottom: TAB_BAR_CLEARANCE},
});
