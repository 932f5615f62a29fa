import type {FloorChange} from '../building/routes/floorChange';
import type {GpsReason, GpsState, PositioningMode} from './gps/gpsHandoff';
import type {LiveState} from './livePositionState';
import type {PositionFix} from './positionFix';
import type {ScanFailure, WifiReading} from './scans/wifiScan';
import type {StepCounts} from './tracker/stepCounts';

export type LivePositionSettings = {
  isOn: boolean;
  /** Satellites take over where the user leaves the building. */
  isHandoffAllowed: boolean;
  /** The stairs or the lift of their route that the user is on. */
  floorChange: FloorChange | null;
  positioningChoice: PositioningMode;
};

export type LivePositionListener = {
  onFix(fix: PositionFix): void;
  /** Where the user was a moment before, and where steps have led since; nothing has placed them. */
  onRecall(place: PositionFix): void;
  /** No mapped floor is heard: the user is between them, or, where all is silent, the power is cut. */
  onFloorLost(isSilent: boolean): void;
  /** The averaged scan before cleanup, with the radios that the radio map knows. */
  onScanCleaned(readings: WifiReading[], knownRadios: Set<string>): void;
  onHeading(headingDegrees: number): void;
  onPositioningMode(mode: PositioningMode, reason: GpsReason, isAnnounced: boolean): void;
};

export type LivePosition = {
  liveState: LiveState;
  isScanning: boolean;
  /** Why the latest scan failed, if it did. */
  scanFailure: ScanFailure | null;
  /** Steps alone have led the user too far to tell where they are. */
  isTrackLost: boolean;
  gpsState: GpsState;
  isReevaluating: boolean;
  /** One object for good, updated in place. */
  stepCounts: StepCounts;
};
