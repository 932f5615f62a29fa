import type {DeadZoneScan} from './deadZone';
import type {GpsReason, GpsState, PositioningMode} from './gps/gpsHandoff';
import type {LiveState} from './livePositionState';
import type {PositionFix} from './positionFix';
import type {WifiReading} from './scans/wifiScan';
import type {StepCounts} from './tracker/stepCounts';

/** What the map screen asks of live position, and what it wants to hear. */
export type LivePositionInputs = {
  isOn: boolean;
  /** Any change restarts a running loop. */
  restartCount: number;
  isEmergencyRoute: boolean;
  isHandoffTested: boolean;
  positioningChoice: PositioningMode;
  onFix(fix: PositionFix): void;
  /** The averaged scan before cleanup, with the radios that the radio map knows. */
  onScanCleaned(readings: WifiReading[], knownRadios: Set<string>): void;
  onHeading(headingDegrees: number): void;
  /** True when the phone has just entered a dead zone near stairs or a lift. */
  onDeadZoneScan(scan: DeadZoneScan): boolean;
  onLiveStopped(): void;
  onPositioningMode(mode: PositioningMode, reason: GpsReason, isAnnounced: boolean): void;
};

export type LivePosition = {
  liveState: LiveState;
  isScanning: boolean;
  gpsState: GpsState;
  isReevaluating: boolean;
  /** One object for good, updated in place. */
  stepCounts: StepCounts;
};
