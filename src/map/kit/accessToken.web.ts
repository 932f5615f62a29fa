/** The base map of browsers comes with the app and asks nobody. */
export function setMapAccessToken(_token: string) {}
