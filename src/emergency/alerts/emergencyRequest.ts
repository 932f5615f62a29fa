import {fetchWithTimeout, NO_CONNECTION} from '../../base/apiRequest';
import {API_BASE_URL} from '../../base/config';

export const TIMEOUT_MILLISECONDS = 10_000;

/**
 * Posts JSON and gives the answer's status, `NO_CONNECTION` when none came in time. It doesn't wait
 * for the answer's text: on a dying network the status may be all that gets through.
 */
export async function postToBackend(
  path: string,
  body: unknown,
  token: string | null = null,
): Promise<number> {
  const headers: Record<string, string> = {'Content-Type': 'application/json'};
  if (token) headers.Authorization = `Bearer ${token}`;
  const request = {method: 'POST', headers, body: JSON.stringify(body)};
  try {
    return (await fetchWithTimeout(API_BASE_URL + path, request, TIMEOUT_MILLISECONDS)).status;
  } catch {
    return NO_CONNECTION;
  }
}

/** With these the backend says that it won't take something, however often it comes. */
const REFUSALS = [400, 403, 404, 409, 410, 413, 415, 422];

export const isRefusal = (status: number): boolean => REFUSALS.includes(status);

export const isSuccess = (status: number): boolean => status >= 200 && status < 300;
