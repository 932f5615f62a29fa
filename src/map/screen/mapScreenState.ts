import type {StoreApi} from 'zustand/vanilla';
import {userLevel} from '../../building/destinations';
import type {RouteState, RouteStore} from '../../building/routes/routeState';
import type {PositioningMode} from '../../positioning/gps/gpsHandoff';
import type {CameraDebugInfo} from '../controls/options/CameraReadout';
import type {DebugMode} from '../controls/options/DebugToolsSheet';
import type {CameraMove} from '../kit/MapView';
import {COURSE_UP_ZOOM} from '../scene/cameras';
import {NO_SELECTION, type RoomSelection} from '../scene/rooms/roomSelection';

/** What the screen shows, beside the route and the saved settings. It starts anew each time. */
export type MapScreenState = {
  /** The floor on screen. */
  selectedLevel: number;
  is3DView: boolean;
  /** A preview took the user out of 3D, and its end brings them back. */
  isPreviewForced2D: boolean;
  /** While routing the camera keeps the user in view, until the user pans the map away. */
  isFollowing: boolean;
  followZoom: number;
  selection: RoomSelection;
  /** The emergency route begins where the user may not be, and no position has come since. */
  isPlaceGuessed: boolean;
  /** The exits that "Change route" has been to on this route. */
  triedExitNames: string[];
  isEndRouteSheetOpen: boolean;
  isRerouteSheetOpen: boolean;
  isSafetySheetOpen: boolean;
  isLiveConsentSheetOpen: boolean;
  isGpsSheetOpen: boolean;
  isMapOptionsOpen: boolean;
  isDebugToolsOpen: boolean;
  areControlsHidden: boolean;
  shouldReduceMotion: boolean;
  isLivePositionOn: boolean;
  positioningMode: PositioningMode;
  /** A position came since live position was last turned on. */
  hasLiveFix: boolean;
  /** The same, or it goes on from where the user was a moment before. */
  isUserPlaced: boolean;
  accuracyMetres: number | null;
  /** Where the phone points, in degrees clockwise from north. */
  headingDegrees: number | null;
  isPositioningSheetOpen: boolean;
  /** New positioning settings were saved, and no scan has used them yet. */
  isWaitingForScan: boolean;
} & DebugState;

/** For admins, who check the map on site. All of it is off for everybody else. */
export type DebugState = {
  debugMode: DebugMode;
  areGeofencesShown: boolean;
  isPreferringStairs: boolean;
  isGpsHandoffTested: boolean;
  isWeakWifiSimulated: boolean;
  isWalkSimulated: boolean;
  /** The latest replayed scan of the simulated walk disagreed with the estimate. */
  isWalkReevaluating: boolean;
  cameraDebugInfo: CameraDebugInfo;
};

export const DEBUG_OFF: DebugState = {
  debugMode: 'off',
  areGeofencesShown: false,
  isPreferringStairs: false,
  isGpsHandoffTested: false,
  isWeakWifiSimulated: false,
  isWalkSimulated: false,
  isWalkReevaluating: false,
  cameraDebugInfo: {longitude: 0, latitude: 0, zoom: 0, pitch: 0, heading: 0},
};

export const INITIAL_STATE: MapScreenState = {
  selectedLevel: userLevel,
  is3DView: false,
  isPreviewForced2D: false,
  isFollowing: true,
  followZoom: COURSE_UP_ZOOM,
  selection: NO_SELECTION,
  isPlaceGuessed: false,
  triedExitNames: [],
  isEndRouteSheetOpen: false,
  isRerouteSheetOpen: false,
  isSafetySheetOpen: false,
  isLiveConsentSheetOpen: false,
  isGpsSheetOpen: false,
  isMapOptionsOpen: false,
  isDebugToolsOpen: false,
  areControlsHidden: false,
  shouldReduceMotion: false,
  isLivePositionOn: false,
  positioningMode: 'wifi',
  hasLiveFix: false,
  isUserPlaced: false,
  accuracyMetres: null,
  headingDegrees: null,
  isPositioningSheetOpen: false,
  isWaitingForScan: false,
  ...DEBUG_OFF,
};

/** What the screen's rules ask of the world around them, always as it is now. */
export type MapSurroundings = {
  /** Does nothing before there is a map. */
  moveCamera(move: CameraMove): void;
  /** Points from the upper to the lower edge of the map. */
  viewHeight(): number;
};

/** What the parts of the screen's rules share. */
export type MapScreenParts = {
  screen: StoreApi<MapScreenState>;
  route: RouteStore;
  surroundings: MapSurroundings;
};

export const isOnGps = ({
  isLivePositionOn,
  positioningMode,
}: Pick<MapScreenState, 'isLivePositionOn' | 'positioningMode'>) =>
  isLivePositionOn && positioningMode === 'gps';

export const isRouting = ({status}: Pick<RouteState, 'status'>) => status === 'active';

/** A route is followed, and its end is still ahead. */
export const isUnderWay = (route: Pick<RouteState, 'status' | 'hasArrived'>) =>
  isRouting(route) && !route.hasArrived;

export const isEmergencyRouting = (route: Pick<RouteState, 'status' | 'isEmergency'>) =>
  isRouting(route) && route.isEmergency;

/** A way that isn't followed is on show, or the news that there is none. */
export const isPreviewShown = ({
  status,
  alternativeRoute,
}: Pick<RouteState, 'status' | 'alternativeRoute'>) =>
  status === 'preview' || status === 'no-route' || alternativeRoute !== null;
