import {Gesture} from 'react-native-gesture-handler';
import {useAnimatedStyle, useSharedValue, withSpring} from 'react-native-reanimated';
import {DRAG_START_DISTANCE, isSheetClosedByDrag} from './sheetDragRule';

/** Lets a sheet follow the finger down; released, it closes or springs back. */
export function useSheetDrag(onClose: () => void) {
  const dragOffset = useSharedValue(0);

  const dragGesture = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetY(DRAG_START_DISTANCE)
    .failOffsetX([-DRAG_START_DISTANCE, DRAG_START_DISTANCE])
    .onUpdate(({translationY}) => dragOffset.set(Math.max(translationY, 0)))
    .onEnd(({translationY, velocityY}, isSuccess) => {
      // The system may take the touch away halfway: that's no wish to close.
      if (isSuccess && isSheetClosedByDrag(translationY, velocityY)) onClose();
      else dragOffset.set(withSpring(0));
    });

  const dragStyle = useAnimatedStyle(() => ({transform: [{translateY: dragOffset.get()}]}));

  return {dragGesture, dragStyle};
}
