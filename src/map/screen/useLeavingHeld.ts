import {useNavigation, usePreventRemove} from '@react-navigation/native';
import {useStore} from 'zustand';
import type {MapRules} from './mapRules';
import {isUnderWay} from './mapScreenState';

/** Asks before a route is left behind with the screen. */
export function useLeavingHeld({route, routes}: MapRules): void {
  const navigation = useNavigation();
  const isHeld = useStore(route, isUnderWay);
  usePreventRemove(isHeld, ({data}) => routes.holdLeave(() => navigation.dispatch(data.action)));
}
