import {z} from 'zod';
import {DAY} from '../clock';
import {endpoint, ok} from '../endpoint';
import type {State} from '../state';

const CLOSED_AFTER = 3 * DAY;

export const autoCloseEndpoints = [
  endpoint('GET /admin/settings', ['super_admin'], null, ({state}) =>
    ok({autoCloseAlerts: state.alerts.autoCloseSince !== null}),
  ),

  endpoint(
    'PUT /admin/settings/auto-close',
    ['super_admin'],
    z.object({isOn: z.boolean()}),
    ({state, body}) => {
      const {alerts, clock} = state;
      alerts.autoCloseSince = body.isOn ? (alerts.autoCloseSince ?? clock.now()) : null;
      return ok();
    },
  ),
];

/**
 * Closes what the setting would have closed by now. It runs before every call in place of a daily
 * job, which would sleep through a clock that tests move forward.
 */
export function closeOldAlerts({alerts, clock}: State) {
  if (alerts.autoCloseSince === null) return;
  for (const alert of alerts.byId.values()) {
    // Counted from its arrival: an alert that a phone held up, or dated by a wrong clock, would
    // close before anybody had seen it.
    const dueAt = Math.max(Date.parse(alert.receivedAt) + CLOSED_AFTER, alerts.autoCloseSince);
    if (alert.closing || dueAt > clock.now()) continue;
    alert.closing = {at: new Date(dueAt).toISOString(), byName: null, notes: ''};
  }
}
