import type {AdminStackParams} from '../../../routes';
import {floorLevelId} from '../../alerts/data/staffAlerts';

/** The alert that a message is about, as its own screen takes it. */
export type PushAlertTarget = AdminStackParams['AlertDetail'];

const ALERT_ID_PATTERN = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;
const FLOOR_ID_PATTERN = /^[A-Z]+-[0-9]{1,3}$/;

/** Null for data without a usable alert id; an unusable floor only leaves the floor out. */
export function pushAlertTarget(data: Record<string, unknown> | undefined): PushAlertTarget | null {
  const {alertId, floorId} = data ?? {};
  if (typeof alertId !== 'string' || !ALERT_ID_PATTERN.test(alertId)) return null;
  const isFloor = typeof floorId === 'string' && FLOOR_ID_PATTERN.test(floorId);
  return {alertId, floorId: isFloor ? floorLevelId(floorId) : null};
}

export const foregroundAlertText = (title: string | null | undefined): string =>
  title || 'New alert';

export const notificationsChipLabel = (isAllowed: boolean | null): string | undefined =>
  isAllowed === false ? 'Off' : undefined;

/** Android 13. */
const RUNTIME_PERMISSION_ANDROID_VERSION = 33;

export const needsRuntimePermission = (apiLevel: number): boolean =>
  apiLevel >= RUNTIME_PERMISSION_ANDROID_VERSION;
