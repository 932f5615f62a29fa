export type AccessPoint = {
  /** The hardware address. */
  bssid: string;
  /** The network's name; may be empty. */
  ssid: string;
  /** Signal strength in dBm. */
  level: number;
  /** Channel frequency in MHz. */
  frequency: number;
  /** The scanner's own time of this reading; only good for comparing. */
  timestamp?: number;
};

export type WifiScanner = {
  /**
   * Listens for access points; null when the system refused a new scan. Rejects with an error whose
   * `code` is "locationPermissionMissing" or "locationServicesOff" when one of these is in the way.
   */
  rescan(): Promise<AccessPoint[] | null>;
  isWifiOn(): Promise<boolean>;
};
