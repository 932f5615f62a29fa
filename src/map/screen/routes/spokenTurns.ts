import type {RouteState, RouteStore} from '../../../building/routes/routeState';
import {say} from '../../../platform/system/say';
import {routeInstructionText} from './routeLabels';

/** At this distance, a turn is said once more. */
const AT_TURN_METRES = 4;
/** Distances are whole metres, so the same turn may seem to move by this much. */
const ROUNDING_METRES = 1;

type Turn = {
  text: string;
  metres: number;
  /** From the turn to the end of the route: tells a left turn from the next one. */
  metresBeyond: number;
};

/** Says a turn when it becomes the next one and right before it, not at each metre in between. */
export function sayTurns(route: RouteStore): () => void {
  let said: Turn | null = null;
  const sayNews = (state: RouteState) => {
    const turn = nextTurn(state);
    if (!turn || !isNews(turn, said)) return;
    said = turn;
    say(routeInstructionText(state));
  };
  sayNews(route.getState());
  return route.subscribe(sayNews);
}

function nextTurn({route, instruction}: RouteState): Turn | null {
  if (!route || !instruction) return null;
  const {text, distanceMetres: metres} = instruction;
  return {text, metres, metresBeyond: route.lengthMetres - metres};
}

const isNews = (turn: Turn, said: Turn | null) =>
  turn.text !== said?.text ||
  Math.abs(turn.metresBeyond - said.metresBeyond) > ROUNDING_METRES ||
  (turn.metres <= AT_TURN_METRES && said.metres > AT_TURN_METRES);
