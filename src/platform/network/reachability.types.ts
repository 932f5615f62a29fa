/** What the phone knows of its network; null where it doesn't know yet. */
export type NetworkState = {isConnected: boolean | null; isInternetReachable: boolean | null};

/**
 * Calls back when the phone joins a network (`hasJoined`), and when the one that it is in gets
 * better. Phones do so with the display off, too.
 */
export type OnBetterNetwork = (listener: (hasJoined: boolean) => void) => void;
