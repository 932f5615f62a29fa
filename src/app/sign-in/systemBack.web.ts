/** Browsers have no back button of the phone; their own leaves the page. */
export const onSystemBack = (_handler: () => boolean) => () => {};
