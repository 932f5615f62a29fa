import type {CameraMode} from '../settings/cameraModes';
import type {DebugMode} from './options/DebugToolsSheet';

/** The rows of the map options that not every view, build and account has. */
export const mapOptionsRows = (
  is3DView: boolean,
  hasLivePosition: boolean,
  areDebugToolsAllowed: boolean,
) => ({
  isTiltShown: is3DView,
  isOtherFloorsShown: is3DView,
  isPositionSectionShown: hasLivePosition,
  isDebugToolsShown: areDebugToolsAllowed,
});

type CameraChoice = {value: CameraMode; label: string};

const CHOICES_2D: CameraChoice[] = [
  {value: 'topDown', label: '1'},
  {value: 'tilted', label: '2'},
];
const CHOICES_3D: CameraChoice[] = [
  {value: 'user', label: '1'},
  {value: 'userSide', label: '2'},
  {value: 'overview', label: '3'},
];

export const cameraChoices = (is3DView: boolean) => (is3DView ? CHOICES_3D : CHOICES_2D);

export type SwitchAccent = 'brand' | 'emergency';

export const switchAccent = (isEmergency: boolean): SwitchAccent =>
  isEmergency ? 'emergency' : 'brand';

export const isEndRouteAskedOnBack = (isRouting: boolean, hasArrived: boolean) =>
  isRouting && !hasArrived;

/** Whoever was walked by hand goes back to where they stood. */
export const isDotResetOnDebugModeChange = (
  oldMode: DebugMode,
  newMode: DebugMode,
  isLivePositionOn: boolean,
) => oldMode === 'tools' && newMode !== 'tools' && !isLivePositionOn;

/** The lower edge of the bottom row, in points above the screen's lower edge. */
export const cornerButtonsBottom = (
  safeBottom: number,
  isRouteButtonShown: boolean,
  cornerBottomGap: number,
  routeButtonBottomGap: number,
  routeButtonHeight: number,
  routeRowClearance: number,
) =>
  safeBottom +
  (isRouteButtonShown
    ? routeButtonBottomGap + routeButtonHeight + routeRowClearance
    : cornerBottomGap);

/** What to do next, and how far ahead; right there, the distance would only confuse. */
export const routeTitleText = (text: string, metres: number) =>
  metres === 0 ? text : `${text} in ${metres} m`;
