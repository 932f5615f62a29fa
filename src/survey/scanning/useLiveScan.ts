import {useCallback, useEffect, useRef, useState} from 'react';
import {scan} from '../../positioning/scans/wifiScan';

const NEXT_SCAN_MILLISECONDS = 10_000;

/** Keeps the last scan fresh: by itself while enabled, else on demand. */
export function useLiveScan(isEnabled: boolean) {
  const [isScanningNow, setIsScanningNow] = useState(false);
  const isBusy = useRef(false);

  useEffect(() => {
    if (!isEnabled) return;
    let isStopped = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const scanOnce = async () => {
      await scan();
      if (!isStopped) timer = setTimeout(scanOnce, NEXT_SCAN_MILLISECONDS);
    };
    void scanOnce();
    return () => {
      isStopped = true;
      clearTimeout(timer);
    };
  }, [isEnabled]);

  const scanNow = useCallback(async () => {
    if (isBusy.current) return;
    isBusy.current = true;
    setIsScanningNow(true);
    await scan();
    isBusy.current = false;
    setIsScanningNow(false);
  }, []);

  return {isScanningNow, scanNow};
}
