import {lazy, Suspense} from 'react';
import {keepTrying} from '../../base/keepTrying';
import {MapLoadingCover} from '../../map/controls/MapLoadingCover';

const AdminMap = lazy(async () => ({
  default: (await keepTrying(() => import('../../staff/alerts/map/AdminMap'))).AdminMap,
}));

/** The staff map. The map's code comes when somebody opens it. */
export const StaffMap = () => (
  <Suspense fallback={<MapLoadingCover isFading={false} />}>
    <AdminMap />
  </Suspense>
);
