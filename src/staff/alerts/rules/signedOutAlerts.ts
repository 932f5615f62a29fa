/** The backend counts over this time. */
export const SIGNED_OUT_ALERT_WINDOW_MINUTES = 5;

/** The sample data never raise an alarm. */
export const showsSignedOutAlertBanner = (isSignedOutFlood: boolean, isMock: boolean): boolean =>
  isSignedOutFlood && !isMock;

export const signedOutAlertDetail = (count: number): string =>
  `${count} in ${SIGNED_OUT_ALERT_WINDOW_MINUTES} minutes`;
