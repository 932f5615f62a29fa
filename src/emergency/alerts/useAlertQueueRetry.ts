import {useEffect} from 'react';
import {isOffline} from '../../platform/network/isOffline';
import {useNetworkState} from '../../platform/network/reachability';
import {sendWhatWaits} from './checkIns';

const RETRY_MILLISECONDS = 30_000;

/** Sends what waits on the phone whenever it comes online, and every half minute while it is. */
export function useAlertQueueRetry(): void {
  const network = useNetworkState();
  const isReachable = !isOffline(network);
  // Android also calls the internet unreachable where only its own test pages are: an alert may still
  // get through.
  const isConnected = network.isConnected !== false;

  // biome-ignore lint/correctness/useExhaustiveDependencies: it tries at once when the way opens
  useEffect(() => {
    if (!isConnected) return;
    sendWhatWaits();
    const timer = setInterval(sendWhatWaits, RETRY_MILLISECONDS);
    return () => clearInterval(timer);
  }, [isConnected, isReachable]);
}
