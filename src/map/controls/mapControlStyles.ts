import {StyleSheet} from 'react-native';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from '../../ui/buttonEdge';
import {BRAND_YELLOW, RED, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {EMERGENCY_COLOR} from '../../ui/emergencyColors';
import {FONT_FAMILY, FONT_SIZE_SECONDARY} from '../../ui/typography';

// The look of every round control on every map of the app.

export const MAP_CONTROL_SIZE = 44;
export const MAP_CONTROL_ICON_SIZE = 20;
export const MAP_CONTROL_ICON_COLOR = TEXT_PRIMARY;

/** A column of controls at the top left of a map. */
export const CONTROL_COLUMN_TOP = 120;
export const CONTROL_COLUMN_SIDE = 16;
export const CONTROL_COLUMN_GAP = 8;
/** Centres the compass on a control's slot opposite that column. */
export const COMPASS_POSITION = {top: 119, right: 15};

export const controlStyles = StyleSheet.create({
  mapControlButton: {
    width: MAP_CONTROL_SIZE,
    height: MAP_CONTROL_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: MAP_CONTROL_SIZE / 2,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    backgroundColor: WHITE,
  },
  mapControlButtonActive: {backgroundColor: BRAND_YELLOW},
  mapControlButtonEmergency: {backgroundColor: EMERGENCY_COLOR},
  mapControlButtonDisabled: {opacity: 0.4},
  mapControlLabel: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  cameraModeBadge: {
    position: 'absolute',
    top: -2,
    right: -2,
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: TEXT_PRIMARY,
  },
  cameraModeBadgeText: {fontFamily: FONT_FAMILY, fontSize: 11, fontWeight: '700', color: WHITE},
  errorBadge: {backgroundColor: RED},
});
