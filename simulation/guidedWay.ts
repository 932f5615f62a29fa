import {levelOfFloorId} from '../src/building/floorIds';
import {nextInstruction} from '../src/building/routes/following';
import {createRouteStore, type RouteState} from '../src/building/routes/routeState';
import type {Route} from '../src/building/routes/routes';
import {alertPlace} from '../src/emergency/alerts/alertRecord';
import {lastKnownPosition, saveLastKnownPosition} from '../src/positioning/lastKnownPosition';
import {isReevaluatingShown, REEVALUATING_TEXT} from '../src/positioning/livePositionState';
import type {PositionFix} from '../src/positioning/positionFix';
import {findSpot, positionOf, type Spot} from './building';
import {type Leg, planJourney, planWayAlong} from './journey';
import {startLivePositionTrial} from './livePositionTrial';
import {createRandom} from './random';
import type {SurveyOptions} from './survey';
import type {Troubles} from './world';

export type Stretch = 'start floor' | 'stairs' | 'lift' | 'later floors' | 'outdoors';
/** One second of a way: where it passed, and whether the app said the right thing. */
export type GuidedSecond = {stretch: Stretch; shown: string; expected: string; isRight: boolean};
export type GuidedWay = {
  seconds: GuidedSecond[];
  isOnGpsAtEnd: boolean;
  /** Where an alert raised at the end would name the person. */
  alertFloorId: string;
};

export type Conditions = Partial<Troubles> &
  SurveyOptions & {
    /** The way is asked for before anything has placed the person, who waits for that. */
    isPlaceUnknown?: boolean;
    /** They first go here by stairs, whatever the app shows, and on from here as it would show. */
    firstTo?: string;
  };

type Way = Pick<Route, 'nodeIds' | 'coordinates'>;
type Moment = {stretch: Stretch; text: string};

/** Around a turn, the instruction before it and the one after it are both right for so long. */
export const GRACE_SECONDS = 4;

/** Somebody walks the way that the app shows at first, or their own, whatever it says later. */
export async function followGuidance(
  seed: string,
  start: string,
  preview: (route: RouteState) => Route | null,
  {
    isPlaceUnknown = false,
    firstTo,
    slabLossShare,
    areAllStoreysHeard,
    ...troubles
  }: Conditions = {},
): Promise<GuidedWay> {
  const {clock, person, loop, listener, fixes, ...trial} = startLivePositionTrial(seed, start, {
    slabLossShare,
    areAllStoreysHeard,
  });
  Object.assign(trial.troubles, troubles);
  const route = createRouteStore();
  listener.onFix = fix => {
    takeFix(route.getState(), fix, fixes.length === 0);
    fixes.push(fix);
  };
  listener.onFloorLost = isSilent => route.getState().leaveFloors(isSilent);
  route.subscribe(({floorChange}) => loop.change({floorChange}));
  // The person sets off at whatever moment of its scans the phone may be.
  const share = createRandom(`start ${seed}`).next();
  if (!isPlaceUnknown) await clock.advance(1000 * (30 + 120 * share));
  preview(route.getState());
  route.getState().start();
  loop.change({isHandoffAllowed: route.getState().isEmergency});
  if (isPlaceUnknown) {
    while (fixes.length === 0) await clock.advance(1000);
    await clock.advance(1000 * 30 * share);
  }
  const shown = route.getState().route;
  if (!shown) throw new Error(`No route starts at ${start}`);

  const way = firstTo ? wayVia(start, findSpot(firstTo), preview) : wayFrom(start, shown);
  const truth = instructionsAlong(way);
  person.walkAlong(way.nodeIds);
  const seconds: GuidedSecond[] = [];
  while (seconds.length < truth.length) {
    await clock.advance(1000);
    const {hasArrived, instruction} = route.getState();
    if (hasArrived) break;
    const {liveState, isReevaluating} = loop.store.getState();
    const isOnGps = trial.modes.at(-1)?.startsWith('gps') ?? false;
    const isRechecking = isReevaluatingShown(liveState, isReevaluating, isOnGps);
    const text = isRechecking ? REEVALUATING_TEXT : (instruction?.text ?? '');
    seconds.push(judge(truth, seconds.length, text));
  }
  loop.change({isOn: false});
  return {
    seconds,
    isOnGpsAtEnd: fixes.at(-1)?.source === 'gnss',
    alertFloorId: alertPlace(lastKnownPosition()).floorId,
  };
}

/** What the map does with a position. */
function takeFix(route: RouteState, fix: PositionFix, isFirst: boolean): void {
  const isOutdoors = fix.source === 'gnss';
  if (isOutdoors !== route.isOutdoors) route.setIsOutdoors(isOutdoors);
  const level = fix.floorId === null ? route.userLevel : levelOfFloorId(fix.floorId);
  if (isFirst) route.findUser(fix.at, level);
  else route.placeUser(fix.at, level);
  saveLastKnownPosition(fix);
}

/** The app knows the start only roughly, but people see how they get to the stairs that it means. */
function wayFrom(start: string, {nodeIds}: Route): Way {
  const levels = nodeIds.map(id => findSpot(id).level);
  const isLeaving = (i: number) =>
    levels[i + 1] !== levels[i] || findSpot(nodeIds[i + 1]).isOutdoors;
  const joint = nodeIds.findIndex((_, i) => i === nodeIds.length - 1 || isLeaving(i));
  return wayOver(planJourney(findSpot(start), findSpot(nodeIds[joint])), nodeIds.slice(joint));
}

function wayVia(start: string, via: Spot, preview: (route: RouteState) => Route | null): Way {
  const route = createRouteStore().getState();
  route.placeUser(positionOf(via), via.level);
  const ahead = preview(route);
  if (!ahead) throw new Error(`No route starts at ${via.id}`);
  return wayOver(planJourney(findSpot(start), via, 'stairs'), ahead.nodeIds);
}

function wayOver(there: Leg[], nodeIdsAhead: string[]): Way {
  const nodeIds = [...there.map(({from}) => (from as Spot).id), ...nodeIdsAhead];
  return {nodeIds, coordinates: nodeIds.map(id => positionOf(findSpot(id)))};
}

function judge(truth: Moment[], second: number, shown: string): GuidedSecond {
  const around = truth.slice(Math.max(0, second - GRACE_SECONDS), second + GRACE_SECONDS + 1);
  const {stretch, text: expected} = truth[second];
  return {stretch, shown, expected, isRight: around.some(({text}) => text === shown)};
}

/** For every second of the way, what somebody would say who sees where the person is. */
function instructionsAlong(way: Way): Moment[] {
  const legs = planWayAlong(way.nodeIds);
  const moments: Moment[] = [];
  let nodeIndex = 0;
  let elapsed = 0;
  legs.forEach((leg, i) => {
    const hasChangedFloors = legs.slice(0, i).some(({kind}) => kind !== 'walk');
    const stretch = changeKind(leg) ?? walkedStretch(leg, hasChangedFloors);
    for (; elapsed < leg.milliseconds; elapsed += 1000) {
      const text =
        changeText(legs.slice(i)) ?? turnText(way, nodeIndex, leg, elapsed / leg.milliseconds);
      moments.push({stretch, text});
    }
    elapsed -= leg.milliseconds;
    if (leg.kind !== 'wait') nodeIndex++;
  });
  return moments;
}

/** On stairs and in lifts only the floor counts where the person gets off. */
function changeText(ahead: Leg[]): string | null {
  const kind = changeKind(ahead[0]);
  if (!kind) return null;
  const end = ahead.findIndex(leg => changeKind(leg) !== kind);
  const last = ahead.at(end < 0 ? -1 : end - 1);
  return `Take the ${kind} to floor ${last?.to.level}`;
}

function turnText({nodeIds, coordinates}: Way, index: number, {from, to}: Leg, share: number) {
  const here = positionOf({
    x: from.x + share * (to.x - from.x),
    y: from.y + share * (to.y - from.y),
  });
  return nextInstruction({
    nodeIds: nodeIds.slice(index),
    coordinates: [here, ...coordinates.slice(index + 1)],
  }).text;
}

function changeKind({kind}: Leg): 'stairs' | 'lift' | null {
  if (kind === 'walk') return null;
  return kind === 'stairs' ? 'stairs' : 'lift';
}

function walkedStretch({from, to}: Leg, hasChangedFloors: boolean): Stretch {
  if (from.isOutdoors || to.isOutdoors) return 'outdoors';
  return hasChangedFloors ? 'later floors' : 'start floor';
}
