import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {apiRequest, fetchWithTimeout} from './apiRequest';

const fetchMock = vi.fn<typeof fetch>();
const never = new Promise<never>(() => {});

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', fetchMock);
});

afterEach(() => {
  fetchMock.mockReset();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test.each<[string, () => Promise<Response>, {status: number; body: unknown}]>([
  ['JSON', async () => Response.json({a: 1}), {status: 200, body: {a: 1}}],
  [
    'a refusal',
    async () => Response.json({error: 'x'}, {status: 409}),
    {status: 409, body: {error: 'x'}},
  ],
  ['no body', async () => new Response(null, {status: 204}), {status: 204, body: null}],
  ['a web page', async () => new Response('<html>', {status: 500}), {status: 500, body: null}],
  ['no network', () => Promise.reject(new TypeError()), {status: 0, body: null}],
])('answers %s as a value', async (_, answer, expected) => {
  fetchMock.mockImplementation(answer);
  expect(await apiRequest('/x')).toEqual(expected);
  expect(vi.getTimerCount()).toBe(0);
});

test.each<[string, () => Promise<Response>]>([
  ['answer', () => never],
  ['end of the body', async () => new Response(new ReadableStream())],
])('gives up after 30 s without an %s, or earlier if asked to', async (_, answer) => {
  fetchMock.mockImplementation(answer);
  const results: unknown[] = [];
  apiRequest('/x').then(result => results.push(result));
  apiRequest('/x', {timeoutMilliseconds: 8000}).then(result => results.push(result));

  await vi.advanceTimersByTimeAsync(7999);
  expect(results).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(results).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(21_999);
  expect(results).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(1);
  expect(results).toEqual([
    {status: 0, body: null},
    {status: 0, body: null},
  ]);
  expect(fetchMock.mock.calls.every(([, request]) => request?.signal?.aborted)).toBe(true);
});

test('says who asks and what, and nothing more', async () => {
  fetchMock.mockImplementation(async () => Response.json({}));
  await apiRequest('/a?b=c', {method: 'POST', token: 'T', body: {}});
  await apiRequest('/a', {token: ''});

  const [[address, withSession], [, without]] = fetchMock.mock.calls;
  expect(String(address).endsWith('/a?b=c')).toBe(true);
  expect(withSession).toMatchObject({
    method: 'POST',
    body: '{}',
    headers: {'Content-Type': 'application/json', Authorization: 'Bearer T'},
  });
  expect(without).toMatchObject({method: 'GET', headers: {'Content-Type': 'application/json'}});
  expect(without?.body).toBeUndefined();
  expect(without?.headers).not.toHaveProperty('Authorization');
});

test('a download that stalls half-way is cut off', async () => {
  fetchMock.mockImplementation(async () => new Response(new ReadableStream()));
  await fetchWithTimeout('https://files.test/map', {}, 30_000);
  const signal = fetchMock.mock.calls[0][1]?.signal;
  expect(signal?.aborted).toBe(false);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(signal?.aborted).toBe(true);
});
