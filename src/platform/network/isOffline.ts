import type {NetworkState} from './reachability.types';

/** Only a definite "no" counts: a network that isn't known yet may carry an alert. */
export const isOffline = ({isConnected, isInternetReachable}: NetworkState) =>
  isConnected === false || isInternetReachable === false;
