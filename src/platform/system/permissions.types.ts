export type Permission = 'precise-location' | 'nearby-wifi-devices' | 'notifications';

/** "blocked": refused for good; the system won't ask again, only its settings can change it. */
export type PermissionAnswer = 'granted' | 'denied' | 'blocked';

/** What the user lets the app do. Only permissions that this phone's system knows may be named. */
export type Permissions = {
  isGranted(permission: Permission): Promise<boolean>;
  /** Asks for all of them in one go; the answers come in the same order. */
  request(permissions: Permission[]): Promise<PermissionAnswer[]>;
};
