import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {AppState} from 'react-native';
import {push} from '../../../platform/network/push';
import type {AdminStackParams} from '../../../routes';
import {receivePushes} from './receivePushes';

/** For as long as the console is open. */
export function usePushNotifications(): void {
  const navigation = useNavigation<NavigationProp<AdminStackParams>>();
  useEffect(
    () => receivePushes(target => navigation.navigate('AlertDetail', target)),
    [navigation],
  );
}

/** Null until the phone has answered; asked again whenever the user comes back to the app. */
export function useNotificationsAllowed(): boolean | null {
  const [isAllowed, setIsAllowed] = useState<boolean | null>(null);
  useEffect(() => {
    const ask = () => void push.isAllowed().then(setIsAllowed, () => {});
    ask();
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active') ask();
    });
    return () => subscription.remove();
  }, []);
  return isAllowed;
}
