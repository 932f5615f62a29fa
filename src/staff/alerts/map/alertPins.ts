import type {FeatureCollection, Point} from 'geojson';
import type {FloorSummaries} from '../../kit/FloorSelector';
import {type AlertData, activeAlerts, type ConsoleAlert} from '../data/alertData';
import {isCheckInUnanswered} from '../rules/alertGroups';
import {URGENCY_RANKS} from '../rules/alertRows';

/** The floor's open alerts, the most urgent first. */
export const getAlertsOnFloor = (data: AlertData, levelId: string): ConsoleAlert[] =>
  activeAlerts(data)
    .filter(({floorId}) => floorId === levelId)
    .sort((a, b) => URGENCY_RANKS[a.urgency] - URGENCY_RANKS[b.urgency]);

export const getAlertFeatureCollection = (
  data: AlertData,
  levelId: string,
): FeatureCollection<Point> => ({
  type: 'FeatureCollection',
  features: getAlertsOnFloor(data, levelId).map(({id, at, urgency}) => ({
    type: 'Feature',
    id,
    geometry: {type: 'Point', coordinates: [...at]},
    properties: {alertId: id, urgency, isUnanswered: isCheckInUnanswered(data, id)},
  })),
});

export function getAlertCountsByFloor(data: AlertData): FloorSummaries {
  const summaries: Record<string, FloorSummaries[string]> = {};
  for (const {floorId, urgency} of activeAlerts(data)) {
    if (floorId === null) continue;
    const {count, highestUrgency} = summaries[floorId] ?? {count: 0, highestUrgency: urgency};
    const isMoreUrgent = URGENCY_RANKS[urgency] < URGENCY_RANKS[highestUrgency];
    summaries[floorId] = {
      count: count + 1,
      highestUrgency: isMoreUrgent ? urgency : highestUrgency,
    };
  }
  return summaries;
}

/** The level with the most open alerts, and the lowest of those with as many. */
export function getBusiestFloorLevel(data: AlertData): number {
  const floors = Object.entries(getAlertCountsByFloor(data));
  const [busiest] = floors.sort(
    ([levelA, a], [levelB, b]) => b.count - a.count || Number(levelA) - Number(levelB),
  );
  return busiest ? Number(busiest[0]) : GROUND_LEVEL;
}

const GROUND_LEVEL = 1;
