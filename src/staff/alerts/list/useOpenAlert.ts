import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {useCallback} from 'react';
import type {AdminStackParams} from '../../../routes';
import type {OpenAlert} from './AlertRow';

/** The same function at every draw, so that rows can tell that nothing changed. */
export function useOpenAlert(): OpenAlert {
  const navigation = useNavigation<NavigationProp<AdminStackParams>>();
  return useCallback(
    (floorId, alertId) => navigation.navigate('AlertDetail', {floorId, alertId}),
    [navigation],
  );
}
