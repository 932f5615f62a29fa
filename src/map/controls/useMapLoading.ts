import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useState} from 'react';

type MapLoading = {isMapReady: boolean; setIsMapReady: (isReady: boolean) => void};

/** A map that never reports its last tile is shown all the same. */
const READY_AT_LATEST = 5000;
const REFOCUS_HIDING = 700;

/** Whether a screen may show its map; optionally hidden for a moment after each return to it. */
export function useMapLoading(hideOnRefocus = false): MapLoading {
  const [isReady, setIsMapReady] = useState(false);
  const [isHiding, setIsHiding] = useState(false);
  const navigation = useContext(NavigationContext);

  useEffect(() => {
    const timer = setTimeout(() => setIsMapReady(true), READY_AT_LATEST);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (!hideOnRefocus || !navigation) return;
    let wasLeft = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stopHearingBlur = navigation.addListener('blur', () => {
      wasLeft = true;
    });
    const stopHearingFocus = navigation.addListener('focus', () => {
      if (!wasLeft) return;
      wasLeft = false;
      setIsHiding(true);
      clearTimeout(timer);
      timer = setTimeout(() => setIsHiding(false), REFOCUS_HIDING);
    });
    return () => {
      stopHearingBlur();
      stopHearingFocus();
      clearTimeout(timer);
    };
  }, [hideOnRefocus, navigation]);

  return {isMapReady: isReady && !isHiding, setIsMapReady};
}
