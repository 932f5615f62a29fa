import {storage} from '../../base/stores';
import {type PositioningMode, savedPositioningChoice} from '../../positioning/gps/gpsHandoff';
import {
  DEFAULT_DOT_SETTINGS,
  type DotSizeMode,
  type DotStyle,
  type MapMatchingMode,
} from './dotSettings';

/** The map's live-position controls are part of this build. */
export const SHOW_LIVE_POSITION: boolean = true;

export const CAMERA_MODE_KEY = 'map.cameraMode';
export const TWO_DIMENSIONAL_CAMERA_MODE_KEY = 'map.cameraMode2D';
export const OTHER_FLOORS_HIDDEN_KEY = 'map.isOtherFloorsHidden';
export const FLAT_NAMES_KEY = 'map.areNamesFlat';
export const CAMPUS_FOCUS_KEY = 'map.isCampusFocused';
export const CAMPUS_FADE_KEY = 'map.isCampusFaded';
export const DOT_STYLE_KEY = 'map.dotStyle';
export const DOT_SCREEN_SIZE_KEY = 'map.dotScreenSize';
export const POSITIONING_CHOICE_KEY = 'map.positioningChoice';
// The second version of these keys leaves values behind that were saved under older defaults.
export const MAP_MATCHING_KEY = 'map.mapMatching.v2';
export const DOT_SIZE_KEY = 'map.dotSizeMode.v2';
export const DOT_MAP_SIZE_KEY = 'map.dotMapSize.v2';

export type UserFloorCameraMode = 'user' | 'userSide' | 'overview';
export type TwoDimensionalCameraMode = 'topDown' | 'tilted';

/** The saved settings of the map view, each with its setter. */
export function useMapSettings() {
  const [isOtherFloorsHidden, setIsOtherFloorsHidden] = useSavedBoolean(
    OTHER_FLOORS_HIDDEN_KEY,
    false,
  );
  const [areNamesFlat, setAreNamesFlat] = useSavedBoolean(FLAT_NAMES_KEY, true);
  const [isCampusFocused, setIsCampusFocused] = useSavedBoolean(CAMPUS_FOCUS_KEY, false);
  const [isCampusFaded, setIsCampusFaded] = useSavedBoolean(CAMPUS_FADE_KEY, false);
  const [userFloorCameraMode, setUserFloorCameraMode] = useSavedText<UserFloorCameraMode>(
    CAMERA_MODE_KEY,
    'user',
  );
  const [twoDimensionalCameraMode, setTwoDimensionalCameraMode] =
    useSavedText<TwoDimensionalCameraMode>(TWO_DIMENSIONAL_CAMERA_MODE_KEY, 'topDown');
  const [dotStyle, setDotStyle] = useSavedText<DotStyle>(
    DOT_STYLE_KEY,
    DEFAULT_DOT_SETTINGS.dotStyle,
  );
  const [mapMatchingMode, setMapMatchingMode] = useSavedText<MapMatchingMode>(
    MAP_MATCHING_KEY,
    DEFAULT_DOT_SETTINGS.mapMatchingMode,
  );
  const [dotSize, setDotSize] = useSavedText<DotSizeMode>(
    DOT_SIZE_KEY,
    DEFAULT_DOT_SETTINGS.dotSize,
  );
  const [dotScreenSize, setDotScreenSize] = useSavedNumber(
    DOT_SCREEN_SIZE_KEY,
    DEFAULT_DOT_SETTINGS.dotScreenSize,
  );
  const [dotMapSize, setDotMapSize] = useSavedNumber(
    DOT_MAP_SIZE_KEY,
    DEFAULT_DOT_SETTINGS.dotMapSize,
  );
  const [savedChoice, setPositioningChoice] = useSavedText<PositioningMode>(
    POSITIONING_CHOICE_KEY,
    'wifi',
  );
  return {
    isOtherFloorsHidden,
    setIsOtherFloorsHidden,
    areNamesFlat,
    setAreNamesFlat,
    isCampusFocused,
    setIsCampusFocused,
    isCampusFaded,
    setIsCampusFaded,
    userFloorCameraMode,
    setUserFloorCameraMode,
    twoDimensionalCameraMode,
    setTwoDimensionalCameraMode,
    dotStyle,
    setDotStyle,
    mapMatchingMode,
    setMapMatchingMode,
    dotSize,
    setDotSize,
    dotScreenSize,
    setDotScreenSize,
    dotMapSize,
    setDotMapSize,
    positioningChoice: savedPositioningChoice(savedChoice),
    setPositioningChoice,
  };
}

export const savedMapMatching = () =>
  (storage.getString(MAP_MATCHING_KEY) as MapMatchingMode | undefined) ??
  DEFAULT_DOT_SETTINGS.mapMatchingMode;

export const savedAreNamesFlat = () => storage.getBoolean(FLAT_NAMES_KEY) ?? true;

function useSavedText<T extends string>(key: string, fallback: T): [T, (value: T) => void] {
  const [value, setValue] = storage.useString(key);
  return [(value as T | undefined) ?? fallback, setValue];
}

function useSavedNumber(key: string, fallback: number): [number, (value: number) => void] {
  const [value, setValue] = storage.useNumber(key);
  return [value ?? fallback, setValue];
}

function useSavedBoolean(key: string, fallback: boolean): [boolean, (value: boolean) => void] {
  const [value, setValue] = storage.useBoolean(key);
  return [value ?? fallback, setValue];
}
