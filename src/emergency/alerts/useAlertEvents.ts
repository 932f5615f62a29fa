import {keyForAccount} from '../../base/keyForAccount';
import {currentAccountId} from '../../base/session';
import {alertEvents, eventsForAlert, HISTORY_KEY} from './alertHistory';
import {emergencyStorage, useEmergencyState} from './emergencyStorage';
import {alertWait} from './queuedAlerts';

/** The account's alert history; draws again whenever something happens to an alert. */
export function useAlertEvents() {
  useEmergencyState(() =>
    emergencyStorage.getString(keyForAccount(HISTORY_KEY, currentAccountId())),
  );
  return alertEvents();
}

/** What happened to one alert, and where it waits if nobody has answered it. */
export function useAlert(alertId: string | null | undefined) {
  const events = useAlertEvents();
  const wait = useEmergencyState(() => (alertId ? alertWait(alertId) : 'gone'));
  return {events: alertId ? eventsForAlert(events, alertId) : [], wait};
}
