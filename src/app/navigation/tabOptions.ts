import type {BottomTabNavigationOptions} from '@react-navigation/bottom-tabs';
import {WHITE} from '../../ui/colorTokens';

export const TAB_OPTIONS: BottomTabNavigationOptions = {
  headerShown: false,
  sceneStyle: {backgroundColor: WHITE},
};
