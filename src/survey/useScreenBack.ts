import {useNavigation} from '@react-navigation/native';
import {useEffect} from 'react';
import {onSystemBack} from '../platform/system/systemBack';

/**
 * Asks `pressBack` first while its screen is on top. It is registered only once, below the windows
 * that open later: those come back with the screen, and hear back before it.
 */
export function useScreenBack(pressBack: () => boolean): void {
  const navigation = useNavigation();
  useEffect(
    () => onSystemBack(() => navigation.isFocused() && pressBack()),
    [navigation, pressBack],
  );
}
