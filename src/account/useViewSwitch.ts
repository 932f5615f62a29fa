import {useCallback, useEffect, useRef, useState} from 'react';

/** The overlay has covered the screen by then, so nobody sees one app turn into the other. */
const SWITCH_AFTER_MILLISECONDS = 100;
const UNCOVER_AFTER_MILLISECONDS = 700;

/** Changes the view under an overlay. `setView` must stay the same function. */
export function useViewSwitch(setView: (viewAsStudent: boolean) => void) {
  const [isSwitchingView, setIsSwitchingView] = useState(false);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);

  const cancelSwitch = useCallback(() => {
    timers.current.forEach(clearTimeout);
    timers.current = [];
    setIsSwitchingView(false);
  }, []);

  const switchView = useCallback(
    (viewAsStudent: boolean) => {
      cancelSwitch();
      setIsSwitchingView(true);
      timers.current = [
        setTimeout(() => setView(viewAsStudent), SWITCH_AFTER_MILLISECONDS),
        setTimeout(() => setIsSwitchingView(false), UNCOVER_AFTER_MILLISECONDS),
      ];
    },
    [setView, cancelSwitch],
  );

  useEffect(() => () => timers.current.forEach(clearTimeout), []);

  return {isSwitchingView, switchView, cancelSwitch};
}
