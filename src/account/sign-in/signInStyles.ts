import {StyleSheet} from 'react-native';
import {SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_SECONDARY, SECONDARY_TEXT_COLOR} from '../../ui/typography';

/** Deeper than the brand yellow of the rest of the app. */
export const SIGN_IN_YELLOW = '#F3BE1A';
export const FIELD_COLOR = SURFACE;
export const FIELD_GREY = SECONDARY_TEXT_COLOR;
export const CONTROL_GAP = 16;

export const signInStyles = StyleSheet.create({
  form: {gap: CONTROL_GAP},
  text: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
  field: {
    height: 52,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: FIELD_COLOR,
    fontFamily: FONT_FAMILY,
    fontSize: 15,
    color: TEXT_PRIMARY,
    // Whatever clips the field would cut a focus ring drawn outside.
    outlineOffset: -2,
  },
  disabled: {opacity: 0.6},
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    // As high as its link, which comes and goes.
    minHeight: 25,
  },
});
