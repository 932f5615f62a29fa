import {useEffect, useState} from 'react';
import {AppState} from 'react-native';
import {
  hasWifiScanPermissions,
  requestWifiScanPermissions,
} from '../../positioning/scans/wifiScanSupport';

export type LocationPermission = {
  isGranted: boolean;
  isChecked: boolean;
  isSheetVisible: boolean;
  handleAllow: () => void;
  handleNotNow: () => void;
  openSheet: () => void;
};

/** Whether the phone may scan for its position, and the sheet that explains why it should. */
export function useLocationPermission(): LocationPermission {
  // Nothing is marked as missing before the first check has answered.
  const [isGranted, setIsGranted] = useState(true);
  const [isChecked, setIsChecked] = useState(false);
  const [isSheetVisible, setIsSheetVisible] = useState(false);

  useEffect(() => {
    let isOpen = true;
    hasWifiScanPermissions().then(isAllowed => {
      if (!isOpen) return;
      setIsGranted(isAllowed);
      setIsSheetVisible(!isAllowed);
      setIsChecked(true);
    });
    // The user may come back from the phone's settings, where they changed it.
    const subscription = AppState.addEventListener('change', state => {
      if (state !== 'active') return;
      hasWifiScanPermissions().then(isAllowed => {
        if (isOpen) setIsGranted(isAllowed);
      });
    });
    return () => {
      isOpen = false;
      subscription.remove();
    };
  }, []);

  return {
    isGranted,
    isChecked,
    isSheetVisible,
    handleAllow: async () => {
      setIsSheetVisible(false);
      setIsGranted(await requestWifiScanPermissions());
    },
    handleNotNow: () => setIsSheetVisible(false),
    openSheet: () => setIsSheetVisible(true),
  };
}
