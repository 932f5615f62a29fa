import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useLayoutEffect, useState} from 'react';

/**
 * Whether another screen has come over the one that an open window stands in, as an alert does from
 * its notification.
 */
export function useIsCovered(isOpen: boolean): boolean {
  const navigation = useContext(NavigationContext);
  const [isCovered, setIsCovered] = useState(false);
  useEffect(() => {
    const stops = [
      navigation?.addListener('blur', () => setIsCovered(true)),
      navigation?.addListener('focus', () => setIsCovered(false)),
    ];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [navigation]);

  // What opens only then is meant to be seen: "Are you safe?" at the end of the way out.
  useLayoutEffect(() => {
    if (isOpen) setIsCovered(false);
  }, [isOpen]);
  return isCovered;
}
