export type DotStyle = 'standard' | 'accuracy';
export type DotSizeMode = 'screen' | 'map';
export type MapMatchingMode = 'off' | 'corridor' | 'route' | 'both';

/** How the user's position dot looks, and what it keeps to. */
export type DotSettings = {
  dotStyle: DotStyle;
  dotSize: DotSizeMode;
  dotScreenSize: number;
  dotMapSize: number;
  mapMatchingMode: MapMatchingMode;
};

/** Screen pixels. */
export const DOT_SCREEN_SIZE_DEFAULT = 20;
export const DOT_SCREEN_SIZE_MINIMUM = 10;
export const DOT_SCREEN_SIZE_MAXIMUM = 40;
export const DOT_SCREEN_SIZE_STEP = 2;

/** Metres on the floor. */
export const DOT_MAP_SIZE_DEFAULT = 3.25;
export const DOT_MAP_SIZE_MINIMUM = 0.5;
export const DOT_MAP_SIZE_MAXIMUM = 4;
export const DOT_MAP_SIZE_STEP = 0.25;

export const DEFAULT_DOT_SETTINGS: DotSettings = {
  dotStyle: 'standard',
  dotSize: 'map',
  dotScreenSize: DOT_SCREEN_SIZE_DEFAULT,
  dotMapSize: DOT_MAP_SIZE_DEFAULT,
  mapMatchingMode: 'both',
};

type Option<T> = {value: T; label: string};

export const DOT_STYLE_OPTIONS: Option<DotStyle>[] = [
  {value: 'standard', label: 'Current'},
  {value: 'accuracy', label: 'Accuracy'},
];
export const DOT_SIZE_OPTIONS: Option<DotSizeMode>[] = [
  {value: 'screen', label: 'Screen'},
  {value: 'map', label: 'Map'},
];
export const MAP_MATCHING_OPTIONS: Option<MapMatchingMode>[] = [
  {value: 'off', label: 'Off'},
  {value: 'corridor', label: 'A'},
  {value: 'route', label: 'B'},
  {value: 'both', label: 'A + B'},
];

export const MAP_MATCHING_INFO = [
  'Off: the dot is drawn where positioning puts it.',
  'A: the dot stays on the corridor lines and slides along them, and the halo is cut to corridors and lobbies. Inside a room it waits at the room door.',
  'B: while routing, the dot sticks to the route line when it is within 6 m.',
  'A + B: both.',
].join('\n\n');
export const DOT_SIZE_INFO = [
  'Screen: the dot stays the same size on screen at every zoom. The slider sets it in pixels.',
  'Map: the dot has a real size on the floor, so it grows with the zoom like the walls do, but never gets smaller than 20 pixels on screen. The slider sets it in metres.',
].join('\n\n');

const DOT_FIELDS = Object.keys(DEFAULT_DOT_SETTINGS) as (keyof DotSettings)[];

export function hasDotSettingsChanged(a: DotSettings, b: DotSettings): boolean {
  return DOT_FIELDS.some(field => a[field] !== b[field]);
}
