import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {ScreenHeader} from '../../ui/ScreenHeader';

/** For a whole stack: screens that want the shared header turn it on. */
export const STACK_OPTIONS: NativeStackNavigationOptions = {
  headerShown: false,
  header: props => <ScreenHeader {...props} />,
};

/** In from the right edge, while the screen below gives way to the left. */
export const PUSH_ANIMATION = 'ios_from_right';
