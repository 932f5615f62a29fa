import {StyleSheet} from 'react-native';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from '../buttonEdge';
import {BRAND_YELLOW, DARK_CARD, SURFACE, TEXT_PRIMARY} from '../colorTokens';
import {EMERGENCY_COLOR, ON_EMERGENCY_COLOR} from '../emergencyColors';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../typography';

// Shared by the sheets that follow a user's action: arrival, end of route, reroute, "Are you safe?".

export const ARRIVAL_ACCENT_COLOR = BRAND_YELLOW;
export const ILLUSTRATION_HEIGHT = 150;
export const WIDE_ILLUSTRATION_HEIGHT = 130;

export const styles = StyleSheet.create({
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.35)'},
  illustration: {alignItems: 'center', paddingTop: 8},
  textGroup: {alignItems: 'center', gap: 6},
  placeGroup: {alignItems: 'center', gap: 2},
  placeName: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
    textAlign: 'center',
  },
  placeFloor: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: SECONDARY_TEXT_COLOR,
  },
  message: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: SECONDARY_TEXT_COLOR,
    textAlign: 'center',
  },
  buttons: {gap: 6},
  pillClip: {borderRadius: 999, overflow: 'hidden'},
  pill: {
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
  },
  safePill: {backgroundColor: DARK_CARD},
  needHelpPill: {backgroundColor: EMERGENCY_COLOR},
  donePill: {backgroundColor: BRAND_YELLOW},
  keepGoingPill: {backgroundColor: SURFACE},
  pillDisabled: {opacity: 0.4},
  urgencyText: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, fontWeight: '700'},
  donePillText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  pillText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: ON_EMERGENCY_COLOR,
  },
});
