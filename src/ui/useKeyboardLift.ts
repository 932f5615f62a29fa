import {type RefObject, useEffect, useState} from 'react';
import {Keyboard, type View} from 'react-native';

/** By how many points the on-screen keyboard covers the view's lower end. */
export function useKeyboardLift(view: RefObject<View | null>): number {
  const [lift, setLift] = useState(0);
  useEffect(() => {
    // The view is measured a moment later; by then the keyboard may have gone.
    let isShown = false;
    const showing = Keyboard.addListener('keyboardDidShow', ({endCoordinates}) => {
      isShown = true;
      // Not `measureInWindow`: Android counts that from below the status bar, but the keyboard's place
      // from the screen's upper edge, where this app begins.
      view.current?.measure((_x, _y, _width, height, _pageX, top) => {
        if (isShown) setLift(Math.max(0, top + height - endCoordinates.screenY));
      });
    });
    const hiding = Keyboard.addListener('keyboardDidHide', () => {
      isShown = false;
      setLift(0);
    });
    return () => {
      isShown = false;
      showing.remove();
      hiding.remove();
    };
  }, [view]);
  return lift;
}
