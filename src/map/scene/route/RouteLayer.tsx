import {useMemo, useRef} from 'react';
import {useShouldReduceMotion} from '../../../base/preferences';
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
import {useLineTrace} from './useLineTrace';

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
  const routeSource = useLineTrace({
    coordinates: route?.coordinates ?? null,
    isTracedIn: !isActive,
  });
  const branchSource = useLineTrace({
    coordinates: branch,
    isTracedIn: true,
    whole: alternativeRoute?.coordinates,
  });

  return (
    <>
      <Source ref={branchSource} id="routeBranch" hasLineMetrics>
        <Layer id="routeBranchOutline" type="line" style={ROUTE_BRANCH_OUTLINE_STYLE} />
        <Layer id="routeBranchLine" type="line" style={ROUTE_BRANCH_LINE_STYLE} />
      </Source>
      <Source ref={routeSource} id="route" hasLineMetrics>
        <Layer id="routePreviewOutline" type="line" style={styles.previewOutline} />
        <Layer id="routePreviewLine" type="line" style={styles.previewLine} />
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
