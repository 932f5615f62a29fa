import {StyleSheet} from 'react-native';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from '../buttonEdge';
import {RIPPLE_ON_LIGHT, SURFACE, TEXT_PRIMARY} from '../colorTokens';

export const CLOSE_ICON_SIZE = 18;
export const CLOSE_ICON_COLOR = TEXT_PRIMARY;
export const CLOSE_RIPPLE_COLOR = RIPPLE_ON_LIGHT;

const SIZE = 36;
const TOUCH_SIZE = 44;
const DISTANCE_FROM_CORNER = 16;

export const styles = StyleSheet.create({
  /** Reaches beyond the drawn circle, so that a thumb finds it. */
  touchArea: {
    position: 'absolute',
    top: DISTANCE_FROM_CORNER - (TOUCH_SIZE - SIZE) / 2,
    right: DISTANCE_FROM_CORNER - (TOUCH_SIZE - SIZE) / 2,
    zIndex: 1,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
  },
  button: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 999,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    backgroundColor: SURFACE,
  },
  pressed: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    backgroundColor: CLOSE_RIPPLE_COLOR,
  },
});
