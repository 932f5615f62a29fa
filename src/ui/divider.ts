import {StyleSheet} from 'react-native';
import {DIVIDER_COLOR} from './colorTokens';

/** The line above every row of a list but the first. */
export const DIVIDER = {
  borderTopWidth: StyleSheet.hairlineWidth,
  borderTopColor: DIVIDER_COLOR,
};
