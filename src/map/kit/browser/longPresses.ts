const HOLD_MILLISECONDS = 500;
/** A finger that holds still moves by a few pixels all the same. */
const STEADY_PIXELS = 8;

type Point = {x: number; y: number};

/**
 * Tells of presses held in place, measured from the element's corner. The click that ends such a
 * press is swallowed, so that nobody hears of it twice. Returns how to stop.
 */
export function listenForLongPresses(element: HTMLElement, onLongPress: (at: Point) => void) {
  let start: Point = {x: 0, y: 0};
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isTold = false;

  const letGo = () => clearTimeout(timer);
  const listeners = {
    pointerdown({isPrimary, button, clientX, clientY}: PointerEvent) {
      letGo();
      isTold = false;
      // A second finger means a pinch.
      if (!isPrimary || button !== 0) return;
      start = {x: clientX, y: clientY};
      timer = setTimeout(() => {
        isTold = true;
        const {left, top} = element.getBoundingClientRect();
        onLongPress({x: clientX - left, y: clientY - top});
      }, HOLD_MILLISECONDS);
    },
    pointermove({clientX, clientY}: PointerEvent) {
      if (Math.hypot(clientX - start.x, clientY - start.y) > STEADY_PIXELS) letGo();
    },
    pointerup: letGo,
    pointercancel: letGo,
    pointerleave: letGo,
    click(event: MouseEvent) {
      if (isTold) event.stopPropagation();
      isTold = false;
    },
  };

  const entries = Object.entries(listeners) as [string, EventListener][];
  for (const [name, listener] of entries) element.addEventListener(name, listener);
  return () => {
    letGo();
    for (const [name, listener] of entries) element.removeEventListener(name, listener);
  };
}
