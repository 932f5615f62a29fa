/** Resolves once a change of state made just before is on screen, so that slow work may begin. */
export const waitForPaint = () =>
  new Promise<void>(resolve => {
    requestAnimationFrame(() => setTimeout(resolve, 0));
  });
