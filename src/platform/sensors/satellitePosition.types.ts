export type SatelliteFix = {
  longitude: number;
  latitude: number;
  /** The horizontal accuracy. */
  accuracyMetres: number;
  /** In milliseconds since the epoch. */
  time: number;
};

export type SatellitePosition = {
  /**
   * Reports positions as exactly as the phone can. Where location is switched off, the system asks
   * the user to turn it on, if it may. Returns what ends the watch; nothing is reported after that.
   */
  watch(
    options: {intervalMilliseconds: number; minimumDistanceMetres: number; mayAskUser: boolean},
    onFix: (fix: SatelliteFix) => void,
    onError: (message: string) => void,
  ): () => void;
};
