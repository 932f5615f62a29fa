import type {BackendRole} from '../accounts/accountState';
import {endpoint, ok, Refusal} from '../endpoint';
import type {State} from '../state';
import {askIfSafe, closeAlert, markArrived, markOnWay, setTeam} from './alertActions';
import type {Alert, TeamMember} from './alertState';

/** Plays the staff for tests and curious people: moves the newest open alert one step along. */
export const alertControls = [
  endpoint('GET /test/alerts', 'anyone', null, ({state}) => ok([...state.alerts.byId.values()])),

  endpoint('POST /test/alerts/:step', 'anyone', null, ({state, params}) => {
    if (!isAlertMove(params.step)) throw new Refusal(404, 'unknown-step');
    return ok(moveAlertAlong(state, params.step));
  }),
];

const MOVES = {
  ask: (alert, state, now) => askIfSafe(alert, sample(state, 'dispatcher'), now),
  send: (alert, state, now) =>
    setTeam(alert, [sample(state, 'responder')], sample(state, 'dispatcher'), now),
  'on-way': (alert, state, now) => markOnWay(alert, firstResponder(alert, state, now), now),
  arrive: (alert, state, now) => markArrived(alert, firstResponder(alert, state, now), now),
  close: (alert, state, now) => closeAlert(alert, sample(state, 'dispatcher'), '', now),
} satisfies Record<string, (alert: Alert, state: State, now: string) => void>;

export type AlertMove = keyof typeof MOVES;

const isAlertMove = (step: string): step is AlertMove => Object.hasOwn(MOVES, step);

export function moveAlertAlong(state: State, move: AlertMove): Alert {
  const alert = [...state.alerts.byId.values()].findLast(({closing}) => closing === null);
  if (!alert) throw new Refusal(404, 'no-open-alert');
  MOVES[move](alert, state, new Date(state.clock.now()).toISOString());
  return alert;
}

/** Whoever arrives must have been sent first. */
function firstResponder(alert: Alert, state: State, now: string): TeamMember {
  if (alert.team.length === 0) MOVES.send(alert, state, now);
  return alert.team[0];
}

function sample({accounts}: State, role: BackendRole) {
  const account = [...accounts.byId.values()].find(candidate => candidate.role === role);
  if (!account) throw new Refusal(409, `no-${role}`);
  return account;
}
