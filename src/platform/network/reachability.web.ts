import {useSyncExternalStore} from 'react';
import type {NetworkState, OnBetterNetwork} from './reachability.types';

const ONLINE: NetworkState = {isConnected: true, isInternetReachable: true};
const OFFLINE: NetworkState = {isConnected: false, isInternetReachable: false};

function subscribe(listener: () => void) {
  window.addEventListener('online', listener);
  window.addEventListener('offline', listener);
  return () => {
    window.removeEventListener('online', listener);
    window.removeEventListener('offline', listener);
  };
}

const currentState = () => (navigator.onLine ? ONLINE : OFFLINE);

export const useNetworkState = (): NetworkState =>
  useSyncExternalStore(subscribe, currentState, () => ONLINE);

export const readNetworkState = async (): Promise<NetworkState> => currentState();

export const onBetterNetwork: OnBetterNetwork = listener =>
  window.addEventListener('online', () => listener(true));
