import type {ZodType} from 'zod';
import {API_BASE_URL} from './config';
import {parseRecord} from './storedRecord';

/** The status of a request that got no whole answer of the backend's own, or not in time. */
export const NO_CONNECTION = 0;

export const DEFAULT_TIMEOUT_MILLISECONDS = 30_000;

const NO_ANSWER = {status: NO_CONNECTION, text: ''};

/** `body` is null when the answer had no JSON, or JSON of another shape than the caller expects. */
export type ApiResult<T> = {status: number; body: T | null};

export type ApiRequestOptions = {
  method?: string;
  /** The session token. */
  token?: string | null;
  body?: unknown;
  timeoutMilliseconds?: number;
  signal?: AbortSignal;
};

/** Exchanges JSON with the backend. Failures are values too: it never throws and never retries. */
export async function apiRequest<T>(
  path: string,
  schema: ZodType<T>,
  options: ApiRequestOptions = {},
): Promise<ApiResult<T>> {
  const {status, text} = await answerOf(path, options, () => true);
  return {status, body: parseRecord(text, schema)};
}

/**
 * Asks the backend for no more than a status. It doesn't wait for the answer's text: on a dying
 * network the status may be all that gets through.
 */
export async function apiStatus(path: string, options: ApiRequestOptions = {}): Promise<number> {
  // A 401 counts whoever gives it: what the session keeps out may go through without one.
  const mayBePage = (response: Response) => response.status !== 401 && isCalledHtml(response);
  return (await answerOf(path, options, mayBePage)).status;
}

async function answerOf(
  path: string,
  options: ApiRequestOptions,
  isTextNeeded: (response: Response) => boolean,
): Promise<{status: number; text: string}> {
  const limit = timeLimit(millisecondsOf(options), options.signal);
  const request = {...requestOf(options), signal: limit.signal};
  try {
    const response = await Promise.race([fetch(API_BASE_URL + path, request), limit.expired]);
    const {status} = response;
    if (wasRedirected(response, path)) return NO_ANSWER;
    // The limit runs on, and cuts off a text that nobody reads.
    if (!isTextNeeded(response)) return {status, text: ''};
    const text = await Promise.race([response.text(), limit.expired]);
    limit.lift();
    return isWebPage(text) || isCutOff(response, text) ? NO_ANSWER : {status, text};
  } catch {
    limit.lift();
    return NO_ANSWER;
  }
}

/**
 * A redirected POST is repeated as a GET, to which a maintenance page or a public Wi-Fi gladly
 * answers 200. Such an answer says nothing about what was asked. Android only tells the last address.
 */
function wasRedirected({redirected, url}: Response, path: string): boolean {
  if (redirected || !url) return redirected === true;
  const [asked, answered] = [new URL(API_BASE_URL + path, url), new URL(url)];
  return asked.origin !== answered.origin || asked.pathname !== answered.pathname;
}

/** Firewalls, gateways and maintenance pages answer in the backend's place, with any status. */
const isWebPage = (text: string) => text.trimStart().startsWith('<');

/** What broke off before its first letter, phones hand over as an empty answer. */
const isCutOff = ({headers}: Response, text: string) =>
  !text && Number(headers.get('Content-Length')) > 0;

/** Some backends call their own answers HTML, too. */
const isCalledHtml = ({headers}: Response) => /html/i.test(headers.get('Content-Type') ?? '');

const millisecondsOf = ({timeoutMilliseconds}: ApiRequestOptions) =>
  timeoutMilliseconds ?? DEFAULT_TIMEOUT_MILLISECONDS;

function requestOf({method = 'GET', token, body}: ApiRequestOptions): RequestInit {
  const headers: Record<string, string> = {'Content-Type': 'application/json'};
  if (token) headers.Authorization = `Bearer ${token}`;
  return {
    method,
    headers,
    body: body === undefined ? undefined : JSON.stringify(body),
    // Otherwise browsers let a request wait for an equal one that hangs, to share its answer.
    cache: 'no-store',
  };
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
  const limit = timeLimit(milliseconds, request.signal);
  try {
    return await Promise.race([fetch(address, {...request, signal: limit.signal}), limit.expired]);
  } catch (error) {
    limit.lift();
    throw error;
  }
}

/** Ends a request when its time is over, or when its caller no longer wants it. */
function timeLimit(milliseconds: number, callersSignal?: AbortSignal | null) {
  const aborter = new AbortController();
  let end = (_reason: string) => {};
  // Not every HTTP client lets go of a body when it is aborted, so waiting ends here as well.
  const expired = new Promise<never>((_, reject) => {
    end = reason => {
      lift();
      reject(new Error(reason));
      aborter.abort();
    };
  });
  // Without a taker, the rejection of a time that ran out unneeded would count as an error.
  expired.catch(() => {});

  const timer = setTimeout(() => end(`No answer within ${milliseconds} ms`), milliseconds);
  const abandon = () => end('No longer wanted');
  function lift() {
    clearTimeout(timer);
    callersSignal?.removeEventListener('abort', abandon);
  }
  callersSignal?.addEventListener('abort', abandon);
  if (callersSignal?.aborted) abandon();
  return {signal: aborter.signal, expired, lift};
}
