import {isPositionKnown} from '../../src/emergency/alerts/knownPlace';
import type {State} from '../state';
import type {AlertReport} from './alertSchemas';
import type {Urgency} from './alertState';

const URGENCY_TEXTS: Record<Urgency, string> = {
  red: 'Life in danger',
  orange: 'Hurt or trapped',
  yellow: 'Need help',
};

/** Tells the phones of everybody who is on the staff now; roles may have changed since sign-in. */
export function notifyStaff({accounts, clock, push}: State, alert: AlertReport) {
  const {id, urgency, floorId} = alert;
  const place = floorId && isPositionKnown(alert) ? `, floor ${floorId.replace('ORV-', '')}` : '';
  const message = {
    title: `${URGENCY_TEXTS[urgency]}${place}`,
    data: {alertId: id, ...(floorId ? {floorId} : {})},
  };
  for (const {accountId, endedBy, expiresAt, pushTokens} of accounts.sessions.values()) {
    const role = accounts.byId.get(accountId)?.role ?? 'student';
    if (endedBy || expiresAt <= clock.now() || role === 'student') continue;
    for (const token of pushTokens) push.send(token, message);
  }
}
