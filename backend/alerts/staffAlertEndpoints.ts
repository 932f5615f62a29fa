import {z} from 'zod';
import type {AccountRecord} from '../accounts/accountState';
import {DAY, isoNow, MINUTE} from '../clock';
import {DISPATCHING_ROLES, endpoint, ok, Refusal, STAFF_ROLES} from '../endpoint';
import {isFloorId} from '../floorIds';
import type {State} from '../state';
import {askIfSafe, closeAlert, markArrived, markOnWay, setTeam} from './alertActions';
import type {Alert, TeamMember} from './alertState';
import {findResponders, responderAccounts} from './responders';
import {staffAlert} from './staffAlert';

const SIGNED_OUT_WINDOW = 5 * MINUTE;
/** So many alerts from signed-out phones within the window may be somebody's joke. */
const SIGNED_OUT_FLOOD = 5;

const teamBody = z.object({responderIds: z.array(z.string()).max(100)});

/** What staff see of alerts, and do about them. */
export const staffAlertEndpoints = [
  endpoint('GET /admin/alerts', STAFF_ROLES, null, ({state}) => {
    const now = state.clock.now();
    const alerts = [...state.alerts.byId.values()];
    const signedOutCount = alerts.filter(
      ({reporterId, receivedAt}) =>
        reporterId === null && Date.parse(receivedAt) > now - SIGNED_OUT_WINDOW,
    ).length;
    return ok({
      alerts: alerts
        .filter(({closing}) => closing === null || Date.parse(closing.at) > now - DAY)
        .map(alert => staffAlert(alert, state.accounts)),
      recentSignedOutAlertCount: signedOutCount,
      isSignedOutFlood: signedOutCount >= SIGNED_OUT_FLOOD,
    });
  }),

  endpoint('GET /admin/alerts/history', STAFF_ROLES, null, ({state}) =>
    ok({
      alerts: [...state.alerts.byId.values()]
        .filter(({closing}) => closing !== null)
        .map(alert => staffAlert(alert, state.accounts)),
    }),
  ),

  endpoint('GET /admin/responders', STAFF_ROLES, null, ({state}) =>
    ok({
      responders: responderAccounts(state).map(({id, displayName: name}) => ({id, name})),
      floors: [...state.alerts.floorTeams].map(([floorId, responderIds]) => ({
        floorId,
        responderIds,
      })),
    }),
  ),

  endpoint(
    'PUT /admin/responders/floors/:floorId',
    DISPATCHING_ROLES,
    teamBody,
    ({state, params, body}) => {
      const {floorTeams} = state.alerts;
      if (!isFloorId(params.floorId)) throw new Refusal(404, 'not-found');
      const known = floorTeams.get(params.floorId) ?? [];
      const team = findResponders(state, body.responderIds, known);
      if (team.length === 0) floorTeams.delete(params.floorId);
      else {
        floorTeams.set(
          params.floorId,
          team.map(({id}) => id),
        );
      }
      return ok();
    },
  ),

  endpoint(
    'PUT /admin/alerts/:alertId/team',
    DISPATCHING_ROLES,
    teamBody,
    ({state, caller, params, body}) => {
      const alert = openAlert(state, params.alertId);
      const known = alert.team.map(({accountId}) => accountId);
      const team = findResponders(state, body.responderIds, known);
      setTeam(alert, team, caller.account, isoNow(state.clock));
      return ok();
    },
  ),

  endpoint('POST /admin/alerts/:alertId/on-way', STAFF_ROLES, null, ({state, caller, params}) => {
    const alert = openAlert(state, params.alertId);
    markOnWay(alert, memberOf(alert, caller.account), isoNow(state.clock));
    return ok();
  }),

  endpoint('POST /admin/alerts/:alertId/arrived', STAFF_ROLES, null, ({state, caller, params}) => {
    const alert = openAlert(state, params.alertId);
    markArrived(alert, memberOf(alert, caller.account), isoNow(state.clock));
    return ok();
  }),

  endpoint('POST /admin/alerts/:alertId/check-in', STAFF_ROLES, null, ({state, caller, params}) => {
    const alert = openAlert(state, params.alertId);
    if (alert.checkIn?.isSafe) throw new Refusal(409, 'already-safe');
    askIfSafe(alert, caller.account, isoNow(state.clock));
    return ok();
  }),

  endpoint(
    'POST /admin/alerts/:alertId/close',
    DISPATCHING_ROLES,
    z.object({notes: z.string().max(2000)}),
    ({state, caller, params, body}) => {
      const alert = openAlert(state, params.alertId);
      closeAlert(alert, caller.account, body.notes, isoNow(state.clock));
      return ok();
    },
  ),
];

function openAlert(state: State, alertId: string): Alert {
  const alert = state.alerts.byId.get(alertId);
  if (!alert) throw new Refusal(404, 'not-found');
  if (alert.closing) throw new Refusal(409, 'alert-closed');
  return alert;
}

function memberOf({team}: Alert, {id}: AccountRecord): TeamMember {
  const member = team.find(({accountId}) => accountId === id);
  if (!member) throw new Refusal(403, 'not-on-the-team');
  return member;
}
