/** Work that the system starts by itself, also with the display off or the app swept away. */
export type BackgroundJob = {
  /** From now on, about once a minute: while there is a network, and the app isn't in front. */
  request(): Promise<void>;
  callOff(): Promise<void>;
};

/**
 * Must be called whenever the app's code is loaded: the system may load it for this work alone,
 * without a screen.
 */
export type DefineBackgroundJob = (name: string, work: () => Promise<void>) => BackgroundJob;
