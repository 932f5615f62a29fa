import {API_BASE_URL} from './config';

/** The status of a request that got no whole answer: no network, a failure, or out of time. */
export const NO_CONNECTION = 0;

export const DEFAULT_TIMEOUT_MILLISECONDS = 30_000;

/** `body` is the parsed JSON of the answer, or null when there was none. */
// biome-ignore lint/suspicious/noExplicitAny: every caller checks the fields that it needs
export type ApiResult = {status: number; body: any};

export type ApiRequestOptions = {
  method?: string;
  /** The session token. */
  token?: string | null;
  body?: unknown;
  timeoutMilliseconds?: number;
};

/** Exchanges JSON with the backend. Failures are values too: it never throws and never retries. */
export async function apiRequest(
  path: string,
  {method = 'GET', token, body, timeoutMilliseconds}: ApiRequestOptions = {},
): Promise<ApiResult> {
  const limit = timeLimit(timeoutMilliseconds ?? DEFAULT_TIMEOUT_MILLISECONDS);
  try {
    const request = {
      method,
      headers: {
        'Content-Type': 'application/json',
        ...(token ? {Authorization: `Bearer ${token}`} : {}),
      },
      body: body === undefined ? undefined : JSON.stringify(body),
      signal: limit.signal,
    };
    const response = await Promise.race([fetch(API_BASE_URL + path, request), limit.expired]);
    const answer = await Promise.race([response.json().catch(() => null), limit.expired]);
    return {status: response.status, body: answer};
  } catch {
    return {status: NO_CONNECTION, body: null};
  } finally {
    limit.lift();
  }
}

/**
 * Fetches any address; rejects when no answer begins in time. The time goes on running while the
 * caller reads the answer, so a download that stalls half-way fails too.
 */
export async function fetchWithTimeout(
  address: string,
  request: RequestInit,
  milliseconds: number,
): Promise<Response> {
  const limit = timeLimit(milliseconds);
  try {
    return await Promise.race([fetch(address, {...request, signal: limit.signal}), limit.expired]);
  } catch (error) {
    limit.lift();
    throw error;
  }
}

function timeLimit(milliseconds: number) {
  const aborter = new AbortController();
  let timer: ReturnType<typeof setTimeout>;
  // Not every HTTP client lets go of a body when it is aborted, so waiting ends here as well.
  const expired = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new Error(`No answer within ${milliseconds} ms`));
      aborter.abort();
    }, milliseconds);
  });
  // Without a taker, the rejection of a time that ran out unneeded would count as an error.
  expired.catch(() => {});
  return {signal: aborter.signal, expired, lift: () => clearTimeout(timer)};
}
