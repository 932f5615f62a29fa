import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';
import {apiRequest} from '../../../base/apiRequest';
import {type AlertData, NO_ALERT_DATA} from './alertData';
import {mergedAlertData} from './mergedAlertData';
import {createNewestFirst} from './newestFirst';
import {fetchResponders} from './staffAlertCalls';
import {alertDataFromStaffAlerts, alertsAnswerSchema} from './staffAlerts';

const REFRESH_TIMEOUT_MILLISECONDS = 10_000;
export const RELOAD_TIMEOUT_MILLISECONDS = 5000;

export type AdminAlertState = {
  /** What the backend reported last. */
  live: AlertData;
  /** Closed alerts, once somebody looked at them. */
  history: AlertData;
  /** When the last good answer came, in milliseconds; null before the first. */
  updatedAt: number | null;
  /** The latest try to load alerts failed. */
  hasFailed: boolean;
  /** How often the backend answered that this account may not see alerts. */
  refusalCount: number;
  /** Number of the refresh that `live` comes from, as `lastRefreshNumber` counts them. */
  refreshNumber: number;
};

const NOTHING_LOADED: AdminAlertState = {
  live: NO_ALERT_DATA,
  history: NO_ALERT_DATA,
  updatedAt: null,
  hasFailed: false,
  refusalCount: 0,
  refreshNumber: 0,
};

export const adminAlertStore = createStore<AdminAlertState>(() => NOTHING_LOADED);

const refreshes = createNewestFirst();
const historyRefreshes = createNewestFirst();

export const currentAlertData = (): AlertData => adminAlertStore.getState().live;

export const currentHistoryData = (): AlertData => adminAlertStore.getState().history;

/** Whatever is being loaded meanwhile is older than this, and is dropped. */
export function setAlertData(live: AlertData): void {
  refreshes.dropUnfinished();
  adminAlertStore.setState({live});
}

let clearings = 0;

/** Changes when the console closes: what was begun before has no business in the store any more. */
export const consoleVisit = (): number => clearings;

/** Forgets everything, also what is still being loaded: the next person may be somebody else. */
export function clearAlertData(): void {
  clearings += 1;
  refreshes.dropUnfinished();
  historyRefreshes.dropUnfinished();
  adminAlertStore.setState(NOTHING_LOADED);
}

/**
 * True when the store now holds an answer that is at least as new. Answers that something newer
 * overtook change nothing, nor do those that come after the console was closed.
 */
export async function refreshAlertData(
  token: string,
  timeoutMilliseconds = REFRESH_TIMEOUT_MILLISECONDS,
): Promise<boolean> {
  const visit = consoleVisit();
  const refreshNumber = refreshes.begin();
  const [alerts, responders] = await Promise.all([
    apiRequest('/admin/alerts', alertsAnswerSchema, {token, timeoutMilliseconds}),
    fetchResponders(token, timeoutMilliseconds),
  ]);
  const answer = alerts.status === 200 ? alerts.body : null;
  if (visit !== consoleVisit()) return false;
  if (!refreshes.isWelcome(refreshNumber)) {
    return adminAlertStore.getState().refreshNumber > refreshNumber;
  }
  if (!answer) {
    const isRefused = alerts.status === 401 || alerts.status === 403;
    adminAlertStore.setState(({refusalCount}) => ({
      hasFailed: true,
      refusalCount: refusalCount + Number(isRefused),
    }));
    return false;
  }
  refreshes.finish(refreshNumber);
  const {responders: known, floorResponders} = currentAlertData();
  const live: AlertData = {
    ...alertDataFromStaffAlerts(answer.alerts),
    recentSignedOutAlertCount: answer.recentSignedOutAlertCount ?? 0,
    isSignedOutFlood: answer.isSignedOutFlood ?? false,
    ...(responders ?? {responders: known, floorResponders}),
  };
  adminAlertStore.setState({live, updatedAt: Date.now(), hasFailed: false, refreshNumber});
  return true;
}

/** For somebody who waits and watches: what was begun earlier is dropped, and this ends sooner. */
export function reloadAlertData(token: string): Promise<boolean> {
  refreshes.dropUnfinished();
  return refreshAlertData(token, RELOAD_TIMEOUT_MILLISECONDS);
}

export const lastRefreshNumber = (): number => refreshes.latest();

export async function refreshAlertHistory(token: string): Promise<boolean> {
  const number = historyRefreshes.begin();
  const {status, body} = await apiRequest('/admin/alerts/history', alertsAnswerSchema, {
    token,
    timeoutMilliseconds: REFRESH_TIMEOUT_MILLISECONDS,
  });
  if (status !== 200 || !body) return false;
  if (historyRefreshes.isWelcome(number)) {
    historyRefreshes.finish(number);
    adminAlertStore.setState({history: alertDataFromStaffAlerts(body.alerts)});
  }
  return true;
}

/** Changes what the phone knows of a floor's standing team, and nothing at the backend. */
export function setFloorTeam(levelId: string, responderIds: readonly string[]): void {
  const live = currentAlertData();
  const floorResponders = new Map(live.floorResponders);
  if (responderIds.length > 0) floorResponders.set(levelId, responderIds);
  else floorResponders.delete(levelId);
  setAlertData({...live, floorResponders});
}

/** Redraws for the history too. */
export const useAlertDataWithHistory = (): AlertData =>
  useStore(adminAlertStore, ({live, history}) => mergedAlertData(live, history));
