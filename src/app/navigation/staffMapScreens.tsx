import {type ComponentType, lazy, Suspense} from 'react';
import {keepTrying} from '../../base/keepTrying';
import {MapLoadingCover} from '../../map/controls/MapLoadingCover';

export const StaffMap = mapScreen(
  async () => (await import('../../staff/alerts/map/AdminMap')).AdminMap,
);

export const WifiSurvey = mapScreen(
  async () => (await import('../../survey/tool/SurveyTool')).SurveyTool,
);

export const PositioningTest = mapScreen(
  async () => (await import('../../survey/positioning-test/PositioningTest')).PositioningTest,
);

/** The map's code comes when somebody opens a screen that has one. */
function mapScreen(load: () => Promise<ComponentType>) {
  const Screen = lazy(async () => ({default: await keepTrying(load)}));
  return () => (
    <Suspense fallback={<MapLoadingCover isFading={false} />}>
      <Screen />
    </Suspense>
  );
}
