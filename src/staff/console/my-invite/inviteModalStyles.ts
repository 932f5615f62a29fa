import {StyleSheet} from 'react-native';
import {TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';

const line = {
  fontFamily: FONT_FAMILY,
  fontSize: FONT_SIZE_SECONDARY,
  textAlign: 'center',
} as const;

export const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: WHITE},
  content: {flexGrow: 1, justifyContent: 'center', gap: 16, padding: 24},
  picture: {alignItems: 'center', marginBottom: 8},
  title: {
    ...line,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  note: {...line, color: SECONDARY_TEXT_COLOR},
  buttons: {gap: 10, marginTop: 8},
  resend: {...line, fontWeight: '600', color: TEXT_PRIMARY, paddingVertical: 8},
});
