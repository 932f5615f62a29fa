type BuildSettings = {
  setting: string | undefined;
  /** Where the page came from; phones have none. */
  pageOrigin: string | undefined;
  isDevelopment: boolean;
};

/** How an Android emulator reaches the machine that it runs on. */
const EMULATOR_HOST_ADDRESS = 'http://10.0.2.2:8080/api';

const NO_ADDRESS_TEXT =
  'This build has no backend address. Build it again with EXPO_PUBLIC_API_BASE_URL set.';

/**
 * The backend's address without a trailing slash, or the reason why this build may not use it:
 * passwords and positions travel in clear text over HTTP, so that is for local work only.
 */
export function backendAddress({setting, pageOrigin, isDevelopment}: BuildSettings): {
  address: string;
  problem: string | null;
} {
  // A page of this network comes from its own backend. The setting is there for phones.
  const isLocalPage = pageOrigin !== undefined && isOwnNetwork(pageOrigin);
  const address = (!isLocalPage && setting) || defaultAddress(pageOrigin, isDevelopment);
  if (!address) return {address: '', problem: NO_ADDRESS_TEXT};

  const isLocalWork = isDevelopment || isLocalPage;
  if (!address.startsWith('https://') && !(isLocalWork && address.startsWith('http://'))) {
    return {
      address: '',
      problem: `The backend address must begin with "https://", but this build has "${address}".`,
    };
  }
  return {address: address.replace(/\/+$/, ''), problem: null};
}

function defaultAddress(pageOrigin: string | undefined, isDevelopment: boolean) {
  if (pageOrigin) return `${pageOrigin}/api`;
  return isDevelopment ? EMULATOR_HOST_ADDRESS : undefined;
}

/** This machine, or one of the address ranges that never leave a home or office network. */
const isOwnNetwork = (origin: string) =>
  /^http:\/\/(localhost|127\.\d+\.\d+\.\d+|\[::1\]|10\.\d+\.\d+\.\d+|192\.168\.\d+\.\d+|172\.(1[6-9]|2\d|3[01])\.\d+\.\d+)(:\d+)?$/.test(
    origin,
  );
