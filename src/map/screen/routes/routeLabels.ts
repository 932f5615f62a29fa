import {canRouteTo} from '../../../building/destinations';
import {nameWithoutFloor} from '../../../building/roomLabels';
import type {RouteState} from '../../../building/routes/routeState';
import type {SelectedRoom} from '../../scene/rooms/roomSelection';
import {routeDisabledLabel} from '../mapScreenRules';
import {isRouting} from '../mapScreenState';

/** What the banner says on the way. On the last stretch that is where it leads. */
export function routeInstructionText({
  instruction,
  destinationName,
}: Pick<RouteState, 'instruction' | 'destinationName'>): string {
  const destination = nameWithoutFloor(destinationName ?? '');
  if (!instruction) return destination;
  const {kind, text, distanceMetres} = instruction;
  const next = kind === 'arrive' ? destination : text;
  // Right there, the distance would only confuse.
  return distanceMetres === 0 ? next : `${next} in ${distanceMetres} m`;
}

/** Why there is no way to the selected room; undefined when there may be one. */
export const disabledRouteLabel = (room: SelectedRoom | null, route: RouteState) =>
  routeDisabledLabel(
    room !== null,
    isRouting(route),
    room?.accessible ?? false,
    canRouteTo(room?.name ?? ''),
  );
