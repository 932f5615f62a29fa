const END_TOLERANCE = 24;

/** Consent belongs to a person: the account's address, or whoever uses the phone signed out. */
export const consentIdentityFor = (email: string | null): string => email ?? 'guest';

export const isConsentNeededFor = (acceptedBy: string | undefined, identity: string): boolean =>
  acceptedBy !== identity;

export const canStartHold = (isConsentNeeded: boolean): boolean => !isConsentNeeded;

export const isScrolledToEnd = (
  offsetY: number,
  viewportHeight: number,
  contentHeight: number,
): boolean => offsetY + viewportHeight >= contentHeight - END_TOLERANCE;

export const canAcceptConsent = (hasReadToEnd: boolean, isTicked: boolean): boolean =>
  hasReadToEnd && isTicked;
