import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {z} from 'zod';
import {apiRequest, apiStatus, fetchWithTimeout} from './apiRequest';

vi.mock('./config', () => ({API_BASE_URL: 'http://backend.test/api'}));

const fetchMock = vi.fn<typeof fetch>();
const anything = z.unknown();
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
  ['text', async () => new Response('Oops', {status: 500}), {status: 500, body: null}],
  ['no network', () => Promise.reject(new TypeError()), {status: 0, body: null}],
])('answers %s as a value', async (_, answer, expected) => {
  fetchMock.mockImplementation(answer);
  expect(await apiRequest('/x', anything)).toEqual(expected);
  expect(vi.getTimerCount()).toBe(0);
});

test('an answer of another shape keeps its status only', async () => {
  fetchMock.mockImplementation(async () => Response.json({a: 'one', b: 2}));
  expect(await apiRequest('/x', z.object({a: z.number()}))).toEqual({status: 200, body: null});
  expect(await apiRequest('/x', z.object({b: z.number()}))).toEqual({status: 200, body: {b: 2}});
});

test.each([
  ['followed', {redirected: true}, 0],
  ['of which only the last address tells', {url: 'https://wifi.test/welcome'}, 0],
  ['to the encrypted twin', {url: 'https://backend.test/api/x'}, 0],
  ['that never was', {url: 'http://backend.test/api/x?from=cache'}, 200],
])('a redirect %s is no answer', async (_, response, status) => {
  fetchMock.mockImplementation(async () =>
    Object.defineProperties(Response.json({}), Object.getOwnPropertyDescriptors(response)),
  );
  expect(await apiStatus('/x', {method: 'POST'})).toBe(status);
  expect((await apiRequest('/x', anything)).status).toBe(status);
});

test.each([
  ['<!doctype html><p>Back soon', 200, 0],
  ['\n<html>Blocked', 403, 0],
  ['', 201, 201],
  ['{"error": "x"}', 409, 409],
])('a web page in place of the backend is no answer: %j', async (text, status, expected) => {
  const headers = {'Content-Type': 'text/html; charset=utf-8'};
  fetchMock.mockImplementation(async () => new Response(text, {status, headers}));
  expect(await apiStatus('/x', {method: 'POST'})).toBe(expected);
  expect((await apiRequest('/x', anything)).status).toBe(expected);
});

test.each([
  [512, 0],
  [0, 201],
])('an empty text in place of %i letters counts as status %i', async (length, expected) => {
  const headers = {'Content-Type': 'text/html', 'Content-Length': String(length)};
  fetchMock.mockImplementation(async () => new Response('', {status: 201, headers}));
  expect(await apiStatus('/x', {method: 'POST'})).toBe(expected);
  expect((await apiRequest('/x', anything)).status).toBe(expected);
});

test('a web page with 401 ends no session, but tells that one may be in the way', async () => {
  const page = {status: 401, headers: {'Content-Type': 'text/html'}};
  fetchMock.mockImplementation(async () => new Response('<html>Log in', page));
  expect((await apiRequest('/x', anything)).status).toBe(0);
  expect(await apiStatus('/x', {method: 'POST'})).toBe(401);
});

test('a web page that never ends is given up in time', async () => {
  const headers = {'Content-Type': 'text/html'};
  fetchMock.mockImplementation(async () => new Response(new ReadableStream(), {headers}));
  const status = apiStatus('/x', {timeoutMilliseconds: 10_000});
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await status).toBe(0);
});

test('a status counts before the text has come', async () => {
  fetchMock.mockImplementation(async () => new Response(new ReadableStream(), {status: 201}));
  expect(await apiStatus('/x', {method: 'POST', body: {}})).toBe(201);
});

test.each([
  ['before', 0],
  ['during', 10],
])('a caller who gives up %s the request ends it', async (_, milliseconds) => {
  fetchMock.mockImplementation(() => never);
  const caller = new AbortController();
  if (milliseconds === 0) caller.abort();
  const asked = [
    apiRequest('/x', anything, {signal: caller.signal}),
    apiStatus('/x', {signal: caller.signal}),
    fetchWithTimeout('https://files.test/map', {signal: caller.signal}, 5000).catch(() => 'ended'),
  ];
  await vi.advanceTimersByTimeAsync(milliseconds);
  caller.abort();
  expect(await Promise.all(asked)).toEqual([{status: 0, body: null}, 0, 'ended']);
  expect(fetchMock.mock.calls.every(([, request]) => request?.signal?.aborted)).toBe(true);
  expect(vi.getTimerCount()).toBe(0);
});

test.each<[string, () => Promise<Response>]>([
  ['answer', () => never],
  ['end of the body', async () => new Response(new ReadableStream())],
])('gives up after 30 s without an %s, or earlier if asked to', async (_, answer) => {
  fetchMock.mockImplementation(answer);
  const results: unknown[] = [];
  apiRequest('/x', anything).then(result => results.push(result));
  apiRequest('/x', anything, {timeoutMilliseconds: 8000}).then(result => results.push(result));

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
  await apiRequest('/a?b=c', anything, {method: 'POST', token: 'T', body: {}});
  await apiRequest('/a', anything, {token: ''});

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
