import {FONT_FAMILY, FONT_SIZE_BODY} from '../../ui/typography';

export const pillText = {
  fontFamily: FONT_FAMILY,
  fontSize: FONT_SIZE_BODY,
  fontWeight: '700',
  textAlign: 'center',
} as const;
