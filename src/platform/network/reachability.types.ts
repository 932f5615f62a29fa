/** What the phone knows of its network; null where it doesn't know yet. */
export type NetworkState = {isConnected: boolean | null; isInternetReachable: boolean | null};
