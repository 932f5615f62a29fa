import {StyleSheet} from 'react-native';
import {TEXT_PRIMARY} from '../colorTokens';
import {FONT_FAMILY} from '../typography';

export const styles = StyleSheet.create({
  root: {flex: 1},
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.35)'},
  movingLayer: {...StyleSheet.absoluteFill, zIndex: 1},
  scroller: {flexGrow: 0, flexShrink: 1},
  content: {gap: 12, paddingHorizontal: 18, paddingBottom: 24},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: 19,
    fontWeight: '700',
    color: TEXT_PRIMARY,
    marginHorizontal: 44,
    textAlign: 'center',
  },
});
