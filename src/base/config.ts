import {Platform} from 'react-native';
import {backendAddress} from './backendAddress';

const backend = backendAddress({
  setting: process.env.EXPO_PUBLIC_API_BASE_URL,
  pageOrigin:
    Platform.OS === 'web' && 'location' in globalThis ? globalThis.location.origin : undefined,
  isDevelopment: __DEV__,
});

/** Every path of the backend's JSON calls follows this address. */
export const API_BASE_URL = backend.address;

/** Why the app must not start as it was built, or null. */
export const CONFIGURATION_PROBLEM = backend.problem;

export const MAP_ACCESS_TOKEN = process.env.EXPO_PUBLIC_MAP_ACCESS_TOKEN ?? '';

export const GOOGLE_WEB_CLIENT_ID = process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? '';

/** The debug tools of admins are part of this build. */
export const SHOW_DEBUG_TOOLS: boolean = true;

/** The law that gives users their rights over what an alert sends. */
export const PRIVACY_LAW =
  process.env.EXPO_PUBLIC_PRIVACY_LAW || 'the data privacy law of your country';

/** Whom users write to about it: an address, or an office that they can find. */
export const PRIVACY_CONTACT =
  process.env.EXPO_PUBLIC_PRIVACY_CONTACT || "your institution's data privacy office";
