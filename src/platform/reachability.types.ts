/**
 * What the phone knows of its network. Null means not known yet, which counts as online: only a
 * definite "no" may tell the user that the phone is offline.
 */
export type NetworkState = {isConnected: boolean | null; isInternetReachable: boolean | null};
