import {useEffect} from 'react';
import {isOffline} from '../../platform/network/isOffline';
import {useNetworkState} from '../../platform/network/reachability';
import {sendWhatWaits} from './checkIns';

const RETRY_MILLISECONDS = 30_000;

/** Sends what waits on the phone whenever it comes online, and every half minute while it is. */
export function useAlertQueueRetry(): void {
  const isOnline = !isOffline(useNetworkState());

  useEffect(() => {
    if (!isOnline) return;
    sendWhatWaits();
    const timer = setInterval(sendWhatWaits, RETRY_MILLISECONDS);
    return () => clearInterval(timer);
  }, [isOnline]);
}
