import {currentAccountId} from '../../base/session';
import {storage} from '../../base/stores';
import {LAST_ALERT_KEY} from '../alerts/alertQueue';
import {keyForAccount} from '../alerts/keys';
import {isInEmergencyMode, ROUTE_KEY} from '../emergencyRoute';
import {useRedrawWhileFocused} from './useRedrawWhileFocused';

const CHECK_MILLISECONDS = 2000;

/** Draws again as soon as an emergency begins or ends, or its alert is replaced. */
export function useIsInEmergencyMode(): boolean {
  const accountId = currentAccountId();
  storage.useString(keyForAccount(LAST_ALERT_KEY, accountId));
  storage.useString(keyForAccount(ROUTE_KEY, accountId));
  const isOn = isInEmergencyMode();
  // A phone without free space keeps the emergency in memory, and the store doesn't tell of that.
  useRedrawWhileFocused(isOn ? CHECK_MILLISECONDS : null);
  return isOn;
}
