import {useMemo} from 'react';
import {FLOORS} from '../../../building/floors';
import {useLoadedOnFocus} from '../../kit/useLoaded';
import {fetchFloorPlans} from './floorPlanApi';
import {FLOOR_PLANS_LOAD_FAILED_TEXT, floorIdsFromLevels, floorPlanSummaries} from './floorPlans';

const FLOOR_IDS = floorIdsFromLevels(FLOORS.map(({level}) => level));

/** The state of every floor's plan; empty until it is known. */
export function useFloorPlans() {
  const {value: versions, isLoading, hasFailed, reload} = useLoadedOnFocus(fetchFloorPlans);

  return {
    summaries: useMemo(() => (versions ? floorPlanSummaries(FLOOR_IDS, versions) : []), [versions]),
    isLoading,
    loadError: hasFailed ? FLOOR_PLANS_LOAD_FAILED_TEXT : '',
    reload,
  };
}
