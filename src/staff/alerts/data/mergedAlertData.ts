import {type AlertData, alertIndex} from './alertData';

type Merge = {live: AlertData; history: AlertData; merged: AlertData};

let lastMerge: Merge | null = null;

/**
 * The live data with the alerts that only the history still has. Where both know something, the
 * live data is right. Every screen asks for the same pair, so the latest result is kept.
 */
export function mergedAlertData(live: AlertData, history: AlertData): AlertData {
  if (lastMerge?.live !== live || lastMerge.history !== history) {
    lastMerge = {live, history, merged: merge(live, history)};
  }
  return lastMerge.merged;
}

function merge(live: AlertData, history: AlertData): AlertData {
  const known = alertIndex(live).alerts;
  const older = history.alerts.filter(({id}) => !known.has(id));
  if (older.length === 0) return live;
  const isOlder = ({alertId}: {alertId: string}) => !known.has(alertId);
  return {
    ...live,
    alerts: [...live.alerts, ...older],
    checkIns: [...live.checkIns, ...history.checkIns.filter(isOlder)],
    incidents: [...live.incidents, ...history.incidents.filter(isOlder)],
    roomLabels: new Map([...history.roomLabels, ...live.roomLabels]),
    reporterNames: new Map([...history.reporterNames, ...live.reporterNames]),
    progress: new Map([...history.progress, ...live.progress]),
    raisedUrgencies: new Map([...history.raisedUrgencies, ...live.raisedUrgencies]),
    alertSteps: new Map([...history.alertSteps, ...live.alertSteps]),
    receivedTimes: new Map([...history.receivedTimes, ...live.receivedTimes]),
    alertTeams: new Map([...history.alertTeams, ...live.alertTeams]),
    evacuationTimes: new Map([...history.evacuationTimes, ...live.evacuationTimes]),
  };
}
