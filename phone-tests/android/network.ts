import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';

// Stands in for @react-native-community/netinfo.

export enum NetInfoStateType {
  unknown = 'unknown',
  none = 'none',
  cellular = 'cellular',
  wifi = 'wifi',
}

/** What Android knows of the network; tests change it. */
export const network = createStore(() => ({
  type: NetInfoStateType.wifi,
  isConnected: true,
  isInternetReachable: true,
}));

export const useNetInfo = () => useStore(network);
export const fetch = async () => network.getState();
export function addEventListener(listener: (state: object) => void) {
  listener(network.getState());
  return network.subscribe(listener);
}

const {fetch: request} = globalThis;
globalThis.fetch = async (...call) => {
  if (!network.getState().isConnected) throw new TypeError('Network request failed');
  return request(...call);
};
