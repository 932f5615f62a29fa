import {apiStatus, NO_CONNECTION} from '../../base/apiRequest';

export const TIMEOUT_MILLISECONDS = 10_000;

export const postToBackend = (path: string, body: unknown, token: string | null = null) =>
  apiStatus(path, {method: 'POST', body, token, timeoutMilliseconds: TIMEOUT_MILLISECONDS});

/** With these the backend says that it won't take something, however often it comes. */
const REFUSALS = [400, 403, 404, 409, 410, 413, 415, 422];

export const isRefusal = (status: number): boolean => REFUSALS.includes(status);

/** A gateway that fails or tires of waiting doesn't know how far the request came. */
export const leavesArrivalOpen = (status: number): boolean =>
  status === NO_CONNECTION || status === 408 || status >= 500;

export const isSuccess = (status: number): boolean => status >= 200 && status < 300;
