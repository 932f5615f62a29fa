import {knownFloorId} from '../../src/emergency/alerts/knownPlace';
import {isoNow} from '../clock';
import {endpoint, ok, Refusal} from '../endpoint';
import type {State} from '../state';
import {answerNeedsHelp, answerSafe, sendFloorTeam} from './alertActions';
import {alertReport, needsHelpAnswer, safeAnswer, statusRequest} from './alertSchemas';
import {type Alert, addAlert} from './alertState';
import {notifyStaff} from './notifyStaff';
import {floorTeam} from './responders';

/** A student's calls. They work without a session: the phone's install id says whose alert it is. */
export const alertEndpoints = [
  // A phone that got no answer sends its alert again; the first one counts.
  endpoint('POST /alerts', 'anyone', alertReport, ({state, body, caller}) => {
    const known = state.alerts.byId.get(body.id);
    if (known && known.installId !== body.installId) throw new Refusal(409, 'id-taken');
    if (known) return ok();
    const now = isoNow(state.clock);
    const alert = addAlert(state.alerts, body, caller?.account ?? null, now);
    sendFloorTeam(alert, floorTeam(state, knownFloorId(alert)), now);
    notifyStaff(state, body);
    state.log(`Alert (${body.urgency}) on ${body.floorId ?? 'no floor'}`);
    return {status: 201};
  }),

  endpoint('POST /alerts/:alertId/check-in', 'anyone', safeAnswer, ({state, params, body}) => {
    answerSafe(
      openAlert(state, params.alertId, body.installId),
      body.evacuation,
      isoNow(state.clock),
    );
    return ok();
  }),

  endpoint(
    'POST /alerts/:alertId/still-needs-help',
    'anyone',
    needsHelpAnswer,
    ({state, params, body}) => {
      answerNeedsHelp(
        openAlert(state, params.alertId, body.installId),
        body.urgency,
        isoNow(state.clock),
      );
      return ok();
    },
  ),

  endpoint('POST /alerts/:alertId/status', 'anyone', statusRequest, ({state, params, body}) =>
    ok(statusFor(ownAlert(state, params.alertId, body.installId))),
  ),
];

/** Alerts of other phones don't exist for the caller. */
function ownAlert(state: State, alertId: string, installId: string): Alert {
  const alert = state.alerts.byId.get(alertId);
  if (alert?.installId !== installId) throw new Refusal(404, 'not-found');
  return alert;
}

function openAlert(state: State, alertId: string, installId: string): Alert {
  const alert = ownAlert(state, alertId, installId);
  if (alert.closing) throw new Refusal(409, 'alert-closed');
  return alert;
}

function statusFor({checkIn, closing, dispatch, steps, team}: Alert) {
  const earliest = (times: (string | null)[]) => times.filter(time => time !== null).sort()[0];
  return {
    status: closing ? 'closed' : dispatch ? 'dispatched' : 'open',
    closedAt: closing?.at ?? null,
    dispatchedAt: dispatch?.at ?? null,
    responderName: team[0]?.name ?? null,
    responderOnWayAt: earliest(team.map(({onWayAt}) => onWayAt)) ?? null,
    responderArrivedAt: earliest(team.map(({arrivedAt}) => arrivedAt)) ?? null,
    askedTimes: steps.filter(({kind}) => kind === 'asked').map(({at}) => at),
    checkIn: checkIn && {askedAt: checkIn.askedAt, answeredAt: checkIn.answeredAt},
  };
}
