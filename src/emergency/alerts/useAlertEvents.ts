import {currentAccountId} from '../../base/session';
import {alertEvents, eventsForAlert, HISTORY_KEY} from './alertHistory';
import {emergencyStorage, useEmergencyState} from './emergencyStorage';
import {keyForAccount} from './keys';

/** The account's alert history; draws again whenever something happens to an alert. */
export function useAlertEvents() {
  useEmergencyState(() =>
    emergencyStorage.getString(keyForAccount(HISTORY_KEY, currentAccountId())),
  );
  return alertEvents();
}

/** The same of one alert; nothing where there is none. */
export function useEventsForAlert(alertId: string | null | undefined) {
  const events = useAlertEvents();
  return alertId ? eventsForAlert(events, alertId) : [];
}
