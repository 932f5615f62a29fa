import type {BackendRole} from '../accounts/accountState';
import {isoNow} from '../clock';
import {Refusal} from '../endpoint';
import type {State} from '../state';
import {askIfSafe, closeAlert, markArrived, setTeam} from './alertActions';
import type {Alert, TeamMember} from './alertState';

const MOVES = {
  ask: (alert, state, now) => askIfSafe(alert, sample(state, 'dispatcher'), now),
  send: (alert, state, now) =>
    setTeam(alert, [sample(state, 'responder')], sample(state, 'dispatcher'), now),
  arrive: (alert, state, now) => markArrived(alert, firstResponder(alert, state, now), now),
  close: (alert, state, now) => closeAlert(alert, sample(state, 'dispatcher'), '', now),
} satisfies Record<string, (alert: Alert, state: State, now: string) => void>;

/** Plays the staff for tests: moves the newest open alert one step along. */
export function moveAlertAlong(state: State, move: keyof typeof MOVES): Alert {
  const alert = [...state.alerts.byId.values()].findLast(({closing}) => closing === null);
  if (!alert) throw new Refusal(404, 'no-open-alert');
  MOVES[move](alert, state, isoNow(state.clock));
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
