import {apiStatus, NO_CONNECTION} from '../../base/apiRequest';

export const TIMEOUT_MILLISECONDS = 10_000;

/** Requests that wait for an answer, and when each one began. */
const openPosts = new Map<AbortController, number>();

export async function postToBackend(
  path: string,
  body: unknown,
  token: string | null = null,
): Promise<number> {
  const post = new AbortController();
  openPosts.set(post, Date.now());
  const status = await apiStatus(path, {
    method: 'POST',
    body,
    token,
    timeoutMilliseconds: TIMEOUT_MILLISECONDS,
    signal: post.signal,
  });
  openPosts.delete(post);
  return status;
}

/** What waits for an answer counts as unanswered, and no longer holds up what comes after it. */
export function giveUpPosts(): void {
  for (const post of openPosts.keys()) post.abort();
}

/** By the clock: timers stand still while an Android app is in the background. */
export function giveUpOverduePosts(): void {
  for (const [post, startedAt] of openPosts) {
    const age = Date.now() - startedAt;
    // When the phone's clock is set back, the age is negative.
    if (age < 0 || age >= TIMEOUT_MILLISECONDS) post.abort();
  }
}

/** With these the backend says that it won't take something, however often it comes. */
const REFUSALS = [400, 403, 404, 409, 410, 413, 415, 422];

export const isRefusal = (status: number): boolean => REFUSALS.includes(status);

/** A gateway that fails or tires of waiting doesn't know how far the request came. */
export const leavesArrivalOpen = (status: number): boolean =>
  status === NO_CONNECTION || status === 408 || status >= 500;

export const isSuccess = (status: number): boolean => status >= 200 && status < 300;
