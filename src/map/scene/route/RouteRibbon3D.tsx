import {useMemo, useRef} from 'react';
import type {Route} from '../../../building/routes/routes';
import {Layer} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {EXTRUSION_MAX_ZOOM, EXTRUSION_MIN_ZOOM} from '../sceneStyle';
import {ribbonFeatures} from './routeRibbonGeometry';
import {EMERGENCY_ROUTE_RIBBON_STYLE, ROUTE_RIBBON_STYLE} from './routeRibbonStyles';

type RouteRibbon3DProps = {route: Route | null; is3DView: boolean; isEmergency: boolean};

/** The route through the building in 3D, up its stairs and lifts. */
export function RouteRibbon3D({route, is3DView, isEmergency}: RouteRibbon3DProps) {
  // A followed route changes at every step. Nobody sees the ribbon in 2D, so it waits there.
  const latestIn3D = useRef<Route | null>(null);
  if (is3DView) latestIn3D.current = route;
  const drawnRoute = latestIn3D.current;
  const ribbon = useMemo(() => ribbonFeatures(drawnRoute), [drawnRoute]);

  return (
    <Source id="elevatedRoute" data={ribbon}>
      {is3DView && (
        <Layer
          id="elevatedRouteRibbon"
          type="fill-extrusion"
          minZoom={EXTRUSION_MIN_ZOOM}
          maxZoom={EXTRUSION_MAX_ZOOM}
          style={isEmergency ? EMERGENCY_ROUTE_RIBBON_STYLE : ROUTE_RIBBON_STYLE}
        />
      )}
    </Source>
  );
}
