import {useMemo, useRef} from 'react';
import {useShouldReduceMotion} from '../../../base/preferences';
import type {Position} from '../../../building/geometry';
import type {Route} from '../../../building/routes/routes';
import {Layer} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {routeBranch} from './routeBranch';
import {
  ROUTE_BRANCH_LINE_STYLE,
  ROUTE_BRANCH_OUTLINE_STYLE,
  type RouteLook,
  routeLineStyles,
} from './routeLineStyles';
import {useDashedLineTrace, useLineTrace} from './useLineTrace';

type RouteLayerProps = {
  route: Route | null;
  /** The route is being followed, not only previewed. */
  isActive: boolean;
  alternativeRoute: Route | null;
  viewedLevel: number;
  isEmergency?: boolean;
};

/** The route on the floor plan, and where an alternative would leave it. */
export function RouteLayer({
  route,
  isActive,
  alternativeRoute,
  viewedLevel,
  isEmergency = false,
}: RouteLayerProps) {
  const shouldReduceMotion = useShouldReduceMotion();
  const look = useLastRouteLook(route, isActive, isEmergency);
  const styles = useMemo(
    () => routeLineStyles(look, viewedLevel, shouldReduceMotion),
    [look, viewedLevel, shouldReduceMotion],
  );
  const branch = useMemo(() => routeBranch(route, alternativeRoute), [route, alternativeRoute]);
  const routeSource = useLineTrace({coordinates: route?.coordinates ?? null, isTracedIn: false});
  const previewSource = useDashedLineTrace({
    coordinates: useLastPreview(route, isActive),
    isTracedIn: true,
  });
  const branchSource = useDashedLineTrace({
    coordinates: branch,
    isTracedIn: true,
    whole: alternativeRoute?.coordinates,
  });

  return (
    <>
      <Source ref={branchSource} id="routeBranch">
        <Layer id="routeBranchOutline" type="line" style={ROUTE_BRANCH_OUTLINE_STYLE} />
        <Layer id="routeBranchLine" type="line" style={ROUTE_BRANCH_LINE_STYLE} />
      </Source>
      <Source ref={previewSource} id="routePreview">
        <Layer id="routePreviewOutline" type="line" style={styles.previewOutline} />
        <Layer id="routePreviewLine" type="line" style={styles.previewLine} />
      </Source>
      <Source ref={routeSource} id="route" hasLineMetrics>
        <Layer id="routeOutline" type="line" style={styles.outline} />
        <Layer id="routeLine" type="line" style={styles.line} />
      </Source>
    </>
  );
}

/** A route that goes keeps its looks while its line draws back. */
function useLastRouteLook(route: Route | null, isActive: boolean, isEmergency: boolean): RouteLook {
  const given = useMemo(() => ({route, isActive, isEmergency}), [route, isActive, isEmergency]);
  const last = useRef(given);
  if (route) last.current = given;
  return last.current;
}

/** The dashes fade out when the user sets off, and don't follow the route as it grows shorter. */
function useLastPreview(route: Route | null, isActive: boolean): Position[] | null {
  const last = useRef<Position[] | null>(null);
  if (!isActive || !route) last.current = route?.coordinates ?? null;
  return last.current;
}
