import {fetch, useNetInfo} from '@react-native-community/netinfo';
import type {NetworkState} from './reachability.types';

export function useNetworkState(): NetworkState {
  const {isConnected, isInternetReachable} = useNetInfo();
  return {isConnected, isInternetReachable};
}

export const readNetworkState = (): Promise<NetworkState> => fetch();
