import {StyleSheet} from 'react-native';
import {TEXT_PRIMARY} from './colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY} from './typography';

export const EMPTY_ILLUSTRATION_HEIGHT = 160;

export const styles = StyleSheet.create({
  container: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
    paddingHorizontal: 32,
  },
  title: {
    // In browsers, a pasted word without spaces would run off the screen.
    maxWidth: '100%',
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
    textAlign: 'center',
  },
});
