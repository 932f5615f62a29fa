import {StyleSheet} from 'react-native';
import {WHITE} from '../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_CAPTION,
  FONT_SIZE_SECONDARY,
  FONT_SIZE_TITLE,
  TITLE_LETTER_SPACING,
} from '../../ui/typography';
import {DARK_SCREEN, DARK_SCREEN_TEXT} from './darkScreenColors';

export const styles = StyleSheet.create({
  behind: {flex: 1, backgroundColor: WHITE, overflow: 'hidden'},
  screen: {flex: 1, paddingHorizontal: 24, backgroundColor: DARK_SCREEN},
  closeFrame: {alignSelf: 'flex-start', marginLeft: -8},
  close: {width: 44, height: 44, backgroundColor: '#1A1A1D'},
  heading: {alignItems: 'center', gap: 8, marginTop: 12},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    fontWeight: '700',
    letterSpacing: TITLE_LETTER_SPACING,
    color: WHITE,
    textAlign: 'center',
  },
  hint: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: DARK_SCREEN_TEXT},
  hintHolding: {color: WHITE},
  middle: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 16},
  // Gives way to the button where large text needs the room, and scrolls.
  notes: {flexGrow: 0, flexShrink: 1},
  notesContent: {alignItems: 'center', gap: 8},
  floor: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: DARK_SCREEN_TEXT},
  offline: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: '#FFB4AB',
    textAlign: 'center',
  },
  notice: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_CAPTION,
    lineHeight: 17,
    color: '#8E8E93',
    textAlign: 'center',
  },
});
