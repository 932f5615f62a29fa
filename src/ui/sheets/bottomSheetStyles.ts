import {StyleSheet} from 'react-native';
import {WHITE} from '../colorTokens';

export const SHEET_MARGIN = 12;
export const SHEET_PADDING = 20;
/** Above a tall list sheet, on top of the safe area. */
export const LIST_SHEET_TOP_GAP = 72;

const SHEET_RADIUS = 26;

export const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    gap: 14,
    padding: SHEET_PADDING,
    borderTopLeftRadius: SHEET_RADIUS,
    borderTopRightRadius: SHEET_RADIUS,
    backgroundColor: WHITE,
    boxShadow: '0px -6px 24px rgba(0, 0, 0, 0.12)',
  },
  raisedSheet: {
    left: SHEET_MARGIN,
    right: SHEET_MARGIN,
    borderBottomLeftRadius: SHEET_RADIUS,
    borderBottomRightRadius: SHEET_RADIUS,
  },
  tallSheet: {paddingHorizontal: 0, overflow: 'hidden'},
});
