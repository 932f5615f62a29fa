/** Milliseconds. A map that never rests, since it follows somebody, counts as drawn after this. */
const LONGEST_DRAWING = 5000;

/** Holds back what was meant for changed data until the map has drawn it. */
export function createDrawingWait() {
  const waiting: (() => void)[] = [];
  let deadline: ReturnType<typeof setTimeout> | undefined;

  function end() {
    clearTimeout(deadline);
    deadline = undefined;
    for (const act of waiting.splice(0)) act();
  }

  return {
    begin() {
      clearTimeout(deadline);
      deadline = setTimeout(end, LONGEST_DRAWING);
    },
    end,
    /** False when there is nothing to wait for, and `act` is never called. */
    holdBack(act: () => void): boolean {
      if (deadline === undefined) return false;
      waiting.push(act);
      return true;
    },
    /** What was held back has lost its meaning. */
    forget() {
      waiting.length = 0;
    },
    cancel() {
      clearTimeout(deadline);
      waiting.length = 0;
    },
  };
}
