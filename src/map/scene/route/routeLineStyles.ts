import {distanceInMetres, pathLengthMetres} from '../../../building/geometry';
import {isOutdoorNodeId} from '../../../building/routes/outdoorPaths';
import type {Route} from '../../../building/routes/routes';
import {nodeLevel} from '../../../building/routes/routingGraph';
import {EMERGENCY_COLOR} from '../../../ui/emergencyColors';
import type {Expression, LayerStyle} from '../../kit/Layer';

export const ROUTE_OUTLINE_COLOR = '#111111';
export const ROUTE_OUTLINE_WIDTH = 7;
export const ROUTE_OUTLINE_OPACITY = 0.5;

const ROUTE_COLOR = '#FFC633';
const PREVIEW_COLOR = '#111111';
const PREVIEW_OUTLINE_COLOR = '#FFFFFF';
const FADED_WHITE = 'rgba(255, 255, 255, 0.3)';
const FADED_DARK = 'rgba(17, 17, 17, 0.3)';
const FADED_ROUTE_COLOR = 'rgba(255, 198, 51, 0.3)';
const FADED_EMERGENCY_COLOR = 'rgba(211, 47, 47, 0.3)';
const LINE_WIDTH = 5;
const DASHED_LINE_WIDTH = 3;
const MODE_CHANGE_DURATION = 300;

const ROUND: LayerStyle = {'line-cap': 'round', 'line-join': 'round'};
const DASHED_LINE: LayerStyle = {...ROUND, 'line-width': DASHED_LINE_WIDTH};
const DASHED_OUTLINE: LayerStyle = {...ROUND, 'line-width': LINE_WIDTH};
/** Where a dash starts on its line. */
const DASH_PROGRESS: Expression = ['get', 'progress'];

export const ROUTE_BRANCH_OUTLINE_STYLE: LayerStyle = {
  ...DASHED_OUTLINE,
  'line-color': PREVIEW_OUTLINE_COLOR,
};
export const ROUTE_BRANCH_LINE_STYLE: LayerStyle = {...DASHED_LINE, 'line-color': PREVIEW_COLOR};

export type RouteLook = {
  route: Route | null;
  /** Followed, not only previewed. */
  isActive: boolean;
  isEmergency: boolean;
};

/** The styles of the route's four layers. */
export function routeLineStyles(
  {route, isActive, isEmergency}: RouteLook,
  viewedLevel: number,
  shouldReduceMotion: boolean,
) {
  const gradient = (color: string, fadedColor: string) =>
    floorColors(route, viewedLevel, color, fadedColor);
  const dashColors = (color: string, fadedColor: string) =>
    floorColors(route, viewedLevel, color, fadedColor, DASH_PROGRESS);
  const shown = (isShown: boolean, opacity = 1): LayerStyle => ({
    'line-opacity': isShown ? opacity : 0,
    'line-opacity-transition': {duration: shouldReduceMotion ? 0 : MODE_CHANGE_DURATION, delay: 0},
  });
  return {
    previewOutline: {
      ...DASHED_OUTLINE,
      ...shown(!isActive),
      'line-color': dashColors(PREVIEW_OUTLINE_COLOR, FADED_WHITE),
    },
    previewLine: {
      ...DASHED_LINE,
      ...shown(!isActive),
      'line-color': dashColors(PREVIEW_COLOR, FADED_DARK),
    },
    outline: {
      ...ROUND,
      ...shown(isActive, ROUTE_OUTLINE_OPACITY),
      'line-width': ROUTE_OUTLINE_WIDTH,
      'line-gradient': gradient(ROUTE_OUTLINE_COLOR, FADED_DARK),
    },
    line: {
      ...ROUND,
      ...shown(isActive),
      'line-width': LINE_WIDTH,
      'line-gradient': isEmergency
        ? gradient(EMERGENCY_COLOR, FADED_EMERGENCY_COLOR)
        : gradient(ROUTE_COLOR, FADED_ROUTE_COLOR),
    },
  } satisfies Record<string, LayerStyle>;
}

/** Fades the stretches of a route that lie on other floors than the one on screen. */
export function floorColors(
  route: Pick<Route, 'nodeIds' | 'coordinates'> | null,
  viewedLevel: number,
  color: string,
  fadedColor: string,
  progress: Expression = ['line-progress'],
): Expression {
  const {nodeIds, coordinates} = route ?? {nodeIds: [], coordinates: []};
  const total = pathLengthMetres(coordinates);
  const runs: {from: number; color: string}[] = [];
  let metres = 0;
  for (let i = 0; i + 1 < coordinates.length; i++) {
    const isFull = isOutdoorNodeId(nodeIds[i]) || nodeLevel(nodeIds[i]) === viewedLevel;
    const run = {from: total === 0 ? 0 : metres / total, color: isFull ? color : fadedColor};
    const last = runs[runs.length - 1];
    if (last?.color !== run.color) {
      // A run without length would make two stops in one place.
      if (last?.from === run.from) runs.pop();
      runs.push(run);
    }
    metres += distanceInMetres(coordinates[i], coordinates[i + 1]);
  }

  const [first = {from: 0, color}, ...others] = runs;
  const shown = others.filter(({from}) => from < 1);
  const lastColor = shown[shown.length - 1]?.color ?? first.color;
  const stops = shown.flatMap(run => [run.from, run.color]);
  return ['step', progress, first.color, ...stops, 1, lastColor];
}
