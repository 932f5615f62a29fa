export type PushMessage = {title: string | null; data: Record<string, unknown>};

type StopListening = () => void;

/**
 * Messages that the backend sends to this phone. While the app is in the background, the system
 * shows their notifications by itself.
 */
export type Push = {
  isAllowed(): Promise<boolean>;
  /** The text under which the backend reaches this phone; rejects when there is none. */
  deviceToken(): Promise<string>;
  /** Makes the present device token worthless, so that nothing sent to it arrives any more. */
  giveUpRegistration(): Promise<void>;
  /** The message whose notification started the app, if one did. */
  launchMessage(): Promise<PushMessage | null>;
  onTokenRenewed(listener: (deviceToken: string) => void): StopListening;
  /** A notification tapped while the app was in the background. */
  onMessageOpened(listener: (message: PushMessage) => void): StopListening;
  /** A message that arrives while the app is in front; the phone shows no notification for it. */
  onForegroundMessage(listener: (message: PushMessage) => void): StopListening;
};
