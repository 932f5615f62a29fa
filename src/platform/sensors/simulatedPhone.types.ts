import type {PushMessage} from '../network/push.types';
import type {Permission, PermissionAnswer} from '../system/permissions.types';
import type {MotionSensors} from './motionSensors.types';
import type {SatellitePosition} from './satellitePosition.types';
import type {AccessPoint} from './wifiScanner.types';

/** What a phone would hear and feel where it is. */
export type SimulatedWorld = MotionSensors & {
  /** Null: the system refuses to scan again so soon. */
  scanWifi(): Promise<AccessPoint[] | null>;
  watchPosition: SatellitePosition['watch'];
};

export type SimulatedPhone = {
  world: SimulatedWorld;
  isWifiOn: boolean;
  isLocationOn: boolean;
  /** What the Google account picker answers; unset, the browser asks for an e-mail address. */
  googleAccount?: {email: string; name: string} | 'cancelled' | 'no-play-services' | 'failed';
  /** The user's answer when the app asks for a permission; "granted" unless set. */
  permissionAnswers: Partial<Record<Permission, PermissionAnswer>>;
  /** A message arrives; while the page is hidden, the phone shows it as a notification. */
  receivePush(message: PushMessage): void;
  /** The user taps a notification; where nothing listens yet, it counts as having started the app. */
  openPush(message: PushMessage): void;
};
