/** Every switch of the page. The address carries them, so that a view can be shared or photographed. */
export const DEFAULT_SETTINGS = {
  areSwitchesShown: true,
  level: 17,
  is3D: false,
  areNamesFlat: false,
  isOtherFloorsHidden: false,
  isGraphShown: false,
  isTilted: false,
  /** Added to the zoom of the floor's camera. */
  zoomStep: 0,
  openRoom: '',
  /** The room whose middle the camera looks at from close by, as it does at the user. */
  userIn: '',
  isUserShown: false,
  isHaloShown: false,
  /** The node at which the user stands and the route starts. */
  userAt: 'ORV-17-CORR-006',
  isRouteShown: false,
  isRouteFollowed: false,
  isEvacuating: false,
  isAlternativeShown: false,
  routeTo: '1F Common Entrance 1',
  alternativeTo: 'Room 1701',
  isCampusFocused: false,
  isCampusFaded: false,
  areExitsShown: false,
};

export type SceneSettings = typeof DEFAULT_SETTINGS;

export function settingsFromAddress(query: string): SceneSettings {
  const given = new URLSearchParams(query);
  const entries = Object.entries(DEFAULT_SETTINGS).map(([name, fallback]) => {
    const text = given.get(name);
    if (text === null) return [name, fallback];
    if (typeof fallback === 'boolean') return [name, text === 'true'];
    return [name, typeof fallback === 'number' ? Number(text) : text];
  });
  return Object.fromEntries(entries);
}

export function addressOfSettings(settings: Partial<SceneSettings>) {
  return `?${new URLSearchParams(Object.entries(settings).map(([name, value]) => [name, String(value)]))}`;
}
