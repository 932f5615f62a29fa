/** Pages of the phone's own settings. */
export type SystemSettings = {
  /** Everything about this app, permissions included. */
  openAppSettings(): void;
  openNotificationSettings(): void;
  openLocationSettings(): void;
  openWifiSettings(): void;
};
