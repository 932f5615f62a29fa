import type {RouteStatus} from '../../../building/routes/routeState';

export type RouteButtonState = {
  label: string;
  isDisabled: boolean;
  mainIcon: 'navigation' | 'none';
  mainAction: 'preview' | 'start' | 'reroute' | 'end' | 'none';
  sideButton: 'close' | 'cancel' | 'reroute' | 'end' | 'none';
  isChangeRouteShown: boolean;
  isDark: boolean;
};

type Input = {
  status: RouteStatus;
  isEmergencyRoute: boolean;
  hasAlternative: boolean;
  disabledLabel?: string;
};

type ByStatus = Pick<RouteButtonState, 'label' | 'mainAction' | 'sideButton'>;

/**
 * What the route button says and does. In an emergency the way on comes first: an alternative takes
 * the large button. On any other route it waits at the side.
 */
export function routeButtonState({
  status,
  isEmergencyRoute,
  hasAlternative,
  disabledLabel,
}: Input): RouteButtonState {
  const isActive = status === 'active';
  const isDisabled = status === 'no-route' || disabledLabel !== undefined;
  const {label, mainAction, sideButton} = isActive
    ? activeButtons(isEmergencyRoute, hasAlternative)
    : INACTIVE_BUTTONS[status];
  return {
    label: disabledLabel ?? label,
    isDisabled,
    mainIcon: isDisabled || isActive ? 'none' : 'navigation',
    mainAction: isDisabled ? 'none' : mainAction,
    sideButton,
    isChangeRouteShown: isActive && isEmergencyRoute,
    isDark: isActive && !isEmergencyRoute && !isDisabled,
  };
}

/** The length beside "Start"; null where none belongs. */
export function routeLengthText(
  status: RouteStatus,
  lengthMetres: number | undefined,
  disabledLabel: string | undefined,
): string | null {
  if (status !== 'preview' || disabledLabel !== undefined) return null;
  return `${Math.round(lengthMetres ?? 0)} m`;
}

const INACTIVE_BUTTONS: Record<Exclude<RouteStatus, 'active'>, ByStatus> = {
  idle: {label: 'Route', mainAction: 'preview', sideButton: 'close'},
  preview: {label: 'Start', mainAction: 'start', sideButton: 'cancel'},
  'no-route': {label: 'No route found', mainAction: 'none', sideButton: 'cancel'},
};

function activeButtons(isEmergencyRoute: boolean, hasAlternative: boolean): ByStatus {
  if (isEmergencyRoute && hasAlternative) {
    return {label: 'Reroute here', mainAction: 'reroute', sideButton: 'end'};
  }
  return {label: 'End route', mainAction: 'end', sideButton: hasAlternative ? 'reroute' : 'end'};
}
