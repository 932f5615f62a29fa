import {Platform, StyleSheet} from 'react-native';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from '../../../ui/buttonEdge';
import {BRAND_YELLOW, WHITE} from '../../../ui/colorTokens';
import {CONTROL_COLUMN_TOP} from '../mapControlStyles';

const DPAD_BUTTON_SIZE = 36;
/** Around the drawn button, for a thumb: the areas of neighbours meet. */
const DPAD_TOUCH_MARGIN = 4;
export const DPAD_ICON_SIZE = 20;

/** Beside the map's own controls. */
const LEFT = 76;

export const styles = StyleSheet.create({
  readout: {
    position: 'absolute',
    top: CONTROL_COLUMN_TOP,
    left: LEFT,
    paddingVertical: 6,
    paddingHorizontal: 8,
    borderRadius: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  readoutText: {
    fontFamily: Platform.OS === 'web' ? 'ui-monospace, monospace' : 'monospace',
    fontSize: 11,
    color: WHITE,
  },
  dpad: {
    position: 'absolute',
    bottom: 200 - DPAD_TOUCH_MARGIN,
    left: LEFT - DPAD_TOUCH_MARGIN,
    alignItems: 'center',
  },
  dpadRow: {flexDirection: 'row'},
  dpadTouchArea: {padding: DPAD_TOUCH_MARGIN},
  dpadButton: {
    width: DPAD_BUTTON_SIZE,
    height: DPAD_BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DPAD_BUTTON_SIZE / 2,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    backgroundColor: WHITE,
    opacity: 0.85,
  },
  dpadButtonActive: {backgroundColor: BRAND_YELLOW},
});
