import type {InstructionKind} from '../../building/routes/following';
import type {EvacuationKind} from '../../building/routes/outdoorPaths';
import type {RouteStatus} from '../../building/routes/routeState';
import type {PositioningMode} from '../../positioning/gps/gpsHandoff';
import type {StepCounts} from '../../positioning/tracker/stepCounts';
import type {TwoDimensionalCameraMode, UserFloorCameraMode} from '../settings/mapSettings';

// What the map screen and the controls above its map agree on.

/** Nothing extra, the routing graph of the shown floor, or the pad that walks the user's dot. */
export type DebugMode = 'off' | 'graph' | 'tools';

export type CameraMode = UserFloorCameraMode | TwoDimensionalCameraMode;

export type CameraDebugInfo = {
  longitude: number;
  latitude: number;
  zoom: number;
  pitch: number;
  heading: number;
};

export type LocationBannerProps = {
  /** Shown unless routing: a room, a destination or a status. */
  locationName: string;
  isRouting: boolean;
  instructionText: string;
  instructionKind?: InstructionKind;
  isEmergency?: boolean;
  isBusy?: boolean;
  isError?: boolean;
  onPress?: () => void;
  /** Points below the screen's upper edge. */
  top: number;
};

export type RouteButtonProps = {
  status: RouteStatus;
  lengthMetres?: number;
  disabledLabel?: string;
  hasAlternative?: boolean;
  isEmergency?: boolean;
  onPreview: () => void;
  onStart: () => void;
  onReroute: () => void;
  onEnd: () => void;
  onCancel: () => void;
  onClose: () => void;
  onChangeRoute?: () => void;
};

type RouteSheetProps = {visible: boolean; roomName: string; floorLevel: number | null};
export type ArrivalSheetProps = RouteSheetProps & {onDone: () => void};
export type EndRouteSheetProps = RouteSheetProps & {onEnd: () => void; onKeepGoing: () => void};
export type RerouteSheetProps = RouteSheetProps & {onReroute: () => void; onKeepRoute: () => void};

export type BottomRowProps = {
  /** Points above the screen's lower edge. */
  bottom: number;
  areControlsHidden: boolean;
  selectedLevel: number;
  /** Null while the user's dot is hidden. */
  userLevel: number | null;
  destinationLevel: number | null;
  isEmergency: boolean;
  isDrifted: boolean;
  onOpenMapOptions: () => void;
  onSelectFloor: (level: number) => void;
  onRecenter: () => void;
};

export type CornerButtonsProps = {
  bottom: number;
  isEmergency: boolean;
  /** Null while the route offers no other way out. */
  evacuationKind: EvacuationKind | null;
  isLocationOff: boolean;
  is3DView: boolean;
  isViewSwitchDisabled: boolean;
  isLivePositionOn: boolean;
  isLivePositionBusy: boolean;
  hasLivePositionError: boolean;
  onSwitchEvacuation: () => void;
  onLocationOffPress: () => void;
  onToggle3DView: () => void;
  onToggleLivePosition: () => void;
};

export type MapBackButtonProps = {top: number; onPress: () => void};

export type MapOptionsSheetProps = {
  is3DView: boolean;
  isRoutePreviewShown: boolean;
  cameraMode: CameraMode;
  isCameraModeDisabled: boolean;
  areNamesFlat: boolean;
  isOtherFloorsHidden: boolean;
  isCampusFocused: boolean;
  isCampusFaded: boolean;
  isEmergency: boolean;
  isLivePositionOn: boolean;
  positioningChoice: PositioningMode;
  areMapToolsShown: boolean;
  areControlsHidden: boolean;
  onToggleControlsHidden: () => void;
  onSelectCameraMode: (mode: CameraMode) => void;
  onTiltUp: () => void;
  onTiltDown: () => void;
  onToggleNamesFlat: () => void;
  onToggleOtherFloors: () => void;
  onToggleCampusFocus: () => void;
  onToggleCampusFade: () => void;
  onToggleLivePosition: () => void;
  onSelectPositioningChoice: (choice: PositioningMode) => void;
  onOpenPositioning: () => void;
  onOpenDebugTools: () => void;
  onClose: () => void;
};

export type DebugToolsSheetProps = {
  debugMode: DebugMode;
  areGeofencesShown: boolean;
  isGpsHandoffTested: boolean;
  isWalkSimulated: boolean;
  isPreferringStairs: boolean;
  stepCounts: StepCounts;
  onSelectDebugMode: (mode: DebugMode) => void;
  onToggleGeofences: () => void;
  onToggleGpsHandoffTest: () => void;
  onToggleWalkSimulation: () => void;
  onTogglePreferStairs: () => void;
  onClose: () => void;
};

export type CameraReadoutProps = {cameraDebugInfo: CameraDebugInfo};

export type DebugDpadProps = {
  isWeakWifiSimulated: boolean;
  /** Degrees clockwise from the top of the screen. */
  onStartWalking: (offsetDegrees: number) => void;
  onStopWalking: () => void;
  onToggleWeakWifi: () => void;
};

export type MapLoading = {isMapReady: boolean; setIsMapReady: (isReady: boolean) => void};

export type DebugTools = {
  debugMode: DebugMode;
  isGraphShown: boolean;
  areToolsShown: boolean;
  isPreferringStairs: boolean;
  isWeakWifiSimulated: boolean;
  handleToggleWeakWifi: () => void;
  isWalkSimulated: boolean;
  handleToggleWalkSimulation: () => void;
  stopWalkSimulation: () => void;
  isGpsHandoffTested: boolean;
  handleToggleGpsHandoffTest: () => void;
  cameraDebugInfo: CameraDebugInfo;
  setCameraDebugInfo: (info: CameraDebugInfo) => void;
  startWalking: (offsetDegrees: number) => void;
  stopWalking: () => void;
  selectDebugMode: (mode: DebugMode) => void;
  handleTogglePreferStairs: () => void;
};

/** What `useDebugTools(move, camera, areMapToolsShown)` takes. */
export type MoveUser = (headingDegrees: number, metres: number) => void;
export type HeadingRef = {readonly current: {heading: number}};

export type LocationPermission = {
  isGranted: boolean;
  isChecked: boolean;
  isSheetVisible: boolean;
  handleAllow: () => void;
  handleNotNow: () => void;
  openSheet: () => void;
};
