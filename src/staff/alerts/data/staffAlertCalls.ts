import {type ApiRequestOptions, apiRequest, apiStatus} from '../../../base/apiRequest';
import {floorIdOf} from '../../../building/floorIds';
import type {AlertData} from './alertData';
import {respondersAnswerSchema, respondersFromStaffResponders} from './staffAlerts';

/** What responders report about themselves; also the last part of the call's path. */
export type TeamProgressStep = 'on-way' | 'arrived';

const TIMEOUT_MILLISECONDS = 15_000;

/** Who can be sent, and the floors' standing teams; null when the backend doesn't say. */
export async function fetchResponders(
  token: string,
  timeoutMilliseconds: number,
): Promise<Pick<AlertData, 'responders' | 'floorResponders'> | null> {
  const options = {token, timeoutMilliseconds};
  const {status, body} = await apiRequest('/admin/responders', respondersAnswerSchema, options);
  return status === 200 && body ? respondersFromStaffResponders(body) : null;
}

export const setAlertTeamOnServer = (
  token: string,
  alertId: string,
  responderIds: readonly string[],
): Promise<boolean> =>
  send(token, 'PUT', `/admin/alerts/${encodeURIComponent(alertId)}/team`, {responderIds});

export const setFloorTeamOnServer = (
  token: string,
  levelId: string,
  responderIds: readonly string[],
): Promise<boolean> =>
  send(token, 'PUT', `/admin/responders/floors/${floorIdOf(Number(levelId))}`, {responderIds});

export const markTeamProgressOnServer = (
  token: string,
  alertId: string,
  step: TeamProgressStep,
): Promise<boolean> => send(token, 'POST', `/admin/alerts/${encodeURIComponent(alertId)}/${step}`);

export const askCheckInOnServer = (token: string, alertId: string): Promise<boolean> =>
  send(token, 'POST', `/admin/alerts/${encodeURIComponent(alertId)}/check-in`);

export const closeAlertOnServer = (token: string, alertId: string): Promise<boolean> =>
  send(token, 'POST', `/admin/alerts/${encodeURIComponent(alertId)}/close`, {notes: ''});

async function send(
  token: string,
  method: string,
  path: string,
  body?: ApiRequestOptions['body'],
): Promise<boolean> {
  const options = {token, method, body, timeoutMilliseconds: TIMEOUT_MILLISECONDS};
  return (await apiStatus(path, options)) === 200;
}
