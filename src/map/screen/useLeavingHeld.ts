import {useNavigation, usePreventRemove} from '@react-navigation/native';
import {isEndRouteAskedOnBack} from '../controls/mapControlRules';
import {isRouting} from './mapScreenState';
import type {MapScreenModel} from './useMapScreen';

/** Asks before a route is left behind with the screen. */
export function useLeavingHeld({rules, route}: Pick<MapScreenModel, 'rules' | 'route'>): void {
  const navigation = useNavigation();
  usePreventRemove(isEndRouteAskedOnBack(isRouting(route), route.hasArrived), ({data}) =>
    rules.routes.holdLeave(() => navigation.dispatch(data.action)),
  );
}
