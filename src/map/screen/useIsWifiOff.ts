import {useEffect, useState} from 'react';
import {wifiScanner} from '../../platform/sensors/wifiScanner';

const CHECK_INTERVAL = 2000;

/** Whether the phone's Wi-Fi is off; false while nobody watches, or where the phone won't say. */
export function useIsWifiOff(isWatched: boolean): boolean {
  const [isOff, setIsOff] = useState(false);

  useEffect(() => {
    if (!isWatched) return;
    let isStopped = false;
    const check = async () => {
      const isOn = await wifiScanner.isWifiOn().catch(() => true);
      if (!isStopped) setIsOff(!isOn);
    };
    check();
    const timer = setInterval(check, CHECK_INTERVAL);
    return () => {
      isStopped = true;
      clearInterval(timer);
      setIsOff(false);
    };
  }, [isWatched]);

  return isOff;
}
