import {distanceInMetres} from '../../../building/geometry';
import type {RouteState, RouteStore} from '../../../building/routes/routeState';
import {say} from '../../../platform/system/say';
import {routeInstructionText} from './routeLabels';

/** At this distance, a turn is said once more. */
const AT_TURN_METRES = 4;
/** Distances are whole metres, so the same turn may seem to move by this much. */
const ROUNDING_METRES = 1;
/** The position of somebody who stands at a corner wavers by this much, and the next turn with it. */
const WAVER_METRES = 8;

type Place = Pick<RouteState, 'userPosition' | 'userLevel'>;
type Turn = Place & {
  text: string;
  metres: number;
  /** From the turn to the end of the route: tells a left turn from the next one. */
  metresBeyond: number;
};

/** Says a turn when it becomes the next one and right before it, not at each metre in between. */
export function sayTurns(route: RouteStore): () => void {
  /** The last one, and before it those that were said about here. */
  let said: Turn[] = [];
  const sayNews = (state: RouteState) => {
    const turn = nextTurn(state);
    if (!turn) return;
    said = said.filter((earlier, i) => i === 0 || isNear(earlier, turn));
    if (said.some(earlier => isSaidBy(earlier, turn))) return;
    said = [turn, ...said];
    say(routeInstructionText(state));
  };
  sayNews(route.getState());
  return route.subscribe(sayNews);
}

function nextTurn(state: RouteState): Turn | null {
  const {route, instruction, hasArrived, userPosition, userLevel} = state;
  if (!route || !instruction || hasArrived) return null;
  const {text, distanceMetres: metres} = instruction;
  return {text, metres, metresBeyond: route.lengthMetres - metres, userPosition, userLevel};
}

const isNear = (a: Place, b: Place) =>
  a.userLevel === b.userLevel && distanceInMetres(a.userPosition, b.userPosition) <= WAVER_METRES;

const isSaidBy = (earlier: Turn, turn: Turn) =>
  earlier.text === turn.text &&
  Math.abs(earlier.metresBeyond - turn.metresBeyond) <= ROUNDING_METRES &&
  (earlier.metres <= AT_TURN_METRES || turn.metres > AT_TURN_METRES);
