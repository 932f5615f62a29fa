import {StyleSheet} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_HEADLINE,
  FONT_SIZE_SECONDARY,
} from '../../ui/typography';

const SIDE_MARGIN = 18;

export const styles = StyleSheet.create({
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.6)'},
  sheetLayer: {...StyleSheet.absoluteFill, zIndex: 1},
  title: {
    marginHorizontal: 56,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
    textAlign: 'center',
  },
  textFrame: {flex: 1, marginTop: 8, marginHorizontal: SIDE_MARGIN},
  textBox: {flex: 1, borderRadius: 16, backgroundColor: SURFACE},
  text: {padding: 16},
  moreBelow: {
    position: 'absolute',
    // Half outside the box, so that it hides no line.
    bottom: -14,
    width: 28,
    height: 28,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: BRAND_YELLOW,
    pointerEvents: 'none',
  },
  agreement: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    marginHorizontal: SIDE_MARGIN,
  },
  tickBox: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 2,
    borderColor: '#C7C7CC',
  },
  tickBoxTicked: {borderColor: BRAND_YELLOW, backgroundColor: BRAND_YELLOW},
  agreementText: {
    flex: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    lineHeight: 20,
    color: TEXT_PRIMARY,
  },
  acceptFrame: {marginHorizontal: SIDE_MARGIN, marginBottom: SIDE_MARGIN},
  accept: {minHeight: 52, backgroundColor: BRAND_YELLOW},
  acceptDisabled: {backgroundColor: '#E5E5EA'},
  acceptText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  acceptTextDisabled: {color: '#AEAEB2'},
});
