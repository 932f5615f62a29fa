import type {NavigatorScreenParams} from '@react-navigation/native';
import type {Position} from './building/geometry';
import type {EvacuationKind} from './building/routes/outdoorPaths';

// What each route is opened with. Every stack has its own list.

/** Which one-time code is asked for, and so what a correct one leads to. */
export type CodePurpose = 'verify-email' | 'reset-password';

export type AuthStackParams = {
  Login: undefined;
  Register: undefined;
  Forgot: undefined;
  Reset: {email: string; code: string};
  OTP: {email: string; purpose: CodePurpose};
};

/** The tabs of the student app. */
export type UserTabsParams = {
  Home: undefined;
  MapTab: undefined;
  AI: undefined;
  Search: undefined;
  User: undefined;
};

/** A place that the map shows or leads to. */
export type MapRouteParams = {
  roomName: string;
  level: number;
  /** Milliseconds; each new value makes the map act on the parameters again. */
  searchedAt: number;
  /** Leads there at once, without a preview. */
  shouldRoute?: boolean;
  evacuationKind?: EvacuationKind;
};

export type UserStackParams = {
  Tabs: NavigatorScreenParams<UserTabsParams> | undefined;
  Map: MapRouteParams | undefined;
  Emergency: undefined;
  EmergencyUrgency: undefined;
  EmergencyConsent: undefined;
  EmergencyMode: undefined;
  AlertHistory: undefined;
  AlertTimeline: {alertId: string};
  OfflineMapManagement: undefined;
  AccessibilitySettings: undefined;
  ChangePassword: undefined;
  ChangeName: undefined;
};

/** The tabs of the staff console. */
export type AdminTabsParams = {
  Dashboard: undefined;
  Alerts: undefined;
  /** `floorId` is the level as text; the map turns to the alert once. */
  Map: {floorId?: string; alertId?: string} | undefined;
  Tools: undefined;
  Account: undefined;
};

export type AlertRange = 'today' | 'yesterday' | 'twoDaysAgo' | 'older';

export type AdminStackParams = {
  Tabs: NavigatorScreenParams<AdminTabsParams> | undefined;
  WifiSurvey: {level?: number; focus?: Position} | undefined;
  ScannerTest: undefined;
  PositioningTest: undefined;
  ScanLog: undefined;
  ScanLogBatch: {batchId: string};
  WalkRecorder: undefined;
  RadioMaps: undefined;
  DeadZoneReports: undefined;
  OfflineMapManagement: undefined;
  /** `floorId` is the level as text, here and in the alert's own route. */
  FloorAlerts: {floorId: string; range?: AlertRange};
  AlertDetail: {floorId: string | null; alertId: string};
  ChangePassword: undefined;
  ChangeName: undefined;
  AutoClose: undefined;
  Team: undefined;
  MapHistory: undefined;
  ManageMaps: undefined;
  /** The floor's own id, such as "ORV-17". */
  FloorPlanDetail: {floorId: string};
};
