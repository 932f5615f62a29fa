import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';
import {type AlertData, NO_ALERT_DATA} from './alertData';
import {mergedAlertData} from './mergedAlertData';

type AdminAlertState = {
  /** What the backend reported last. */
  live: AlertData;
  /** Closed alerts, once somebody looked at them. */
  history: AlertData;
  /** When the last good answer came, in milliseconds; null before the first. */
  updatedAt: number | null;
  /** The latest try to load alerts failed. */
  hasFailed: boolean;
};

const NOTHING_LOADED: AdminAlertState = {
  live: NO_ALERT_DATA,
  history: NO_ALERT_DATA,
  updatedAt: null,
  hasFailed: false,
};

export const adminAlertStore = createStore<AdminAlertState>(() => NOTHING_LOADED);

export const currentAlertData = (): AlertData => adminAlertStore.getState().live;

export const currentHistoryData = (): AlertData => adminAlertStore.getState().history;

export const setAlertData = (live: AlertData) => adminAlertStore.setState({live});

export const setHistoryData = (history: AlertData) => adminAlertStore.setState({history});

/** The live alerts, and the closed ones that are no longer among them. */
export const withAlertHistory = (live: AlertData): AlertData =>
  mergedAlertData(live, currentHistoryData());

export const useAdminAlertData = (): AlertData => useStore(adminAlertStore, ({live}) => live);

/** Redraws for the history too. */
export const useAlertDataWithHistory = (): AlertData =>
  useStore(adminAlertStore, ({live, history}) => mergedAlertData(live, history));
