import {
  addEventListener,
  fetch,
  type NetInfoState,
  NetInfoStateType,
  useNetInfo,
} from '@react-native-community/netinfo';
import type {NetworkState, OnBetterNetwork} from './reachability.types';

export const useNetworkState = (): NetworkState => stateOf(useNetInfo());

export const readNetworkState = async (): Promise<NetworkState> => stateOf(await fetch());

/** Until Android has looked, the library calls the phone not connected. */
function stateOf({type, isConnected, isInternetReachable}: NetInfoState): NetworkState {
  if (type === NetInfoStateType.unknown) return {isConnected: null, isInternetReachable: null};
  return {isConnected, isInternetReachable};
}

export const onBetterNetwork: OnBetterNetwork = listener => {
  let latestType = NetInfoStateType.unknown;
  addEventListener(({type, isConnected, isInternetReachable}) => {
    // The network that the phone is in when the app starts isn't one that it joins.
    const hasJoined = latestType !== NetInfoStateType.unknown && latestType !== type;
    latestType = type;
    if (isConnected && (hasJoined || isInternetReachable)) listener(hasJoined);
  });
};
