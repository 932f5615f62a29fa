import type {IncomingMessage} from 'node:http';
import {type Access, type Answer, type Endpoint, findEndpoint, Refusal} from './endpoint';
import type {State} from './state';

export type ReceivedCall = {
  method: string;
  path: string;
  query: URLSearchParams;
  token: string | null;
  /** The JSON body; undefined when there is none or it can't be read. */
  body: unknown;
  isTooLarge: boolean;
  /** The address under which the caller reached the API. */
  apiAddress: string;
};

/** A floor plan's six files may have 2 MB each. */
const MAX_BODY_BYTES = 13 * 1024 * 1024;

export async function receiveCall(request: IncomingMessage, path: string): Promise<ReceivedCall> {
  const {text, isTooLarge} = await readText(request);
  return {
    method: request.method ?? 'GET',
    path,
    query: new URLSearchParams(request.url?.split('?')[1]),
    token: /^Bearer (.+)$/i.exec(request.headers.authorization ?? '')?.[1] ?? null,
    body: parseJson(text),
    isTooLarge,
    apiAddress: `http://${request.headers.host ?? 'localhost'}/api`,
  };
}

/** Carries a call out. Whatever is wrong with it becomes an answer with an `error` code. */
export async function answerCall(
  endpoints: readonly Endpoint[],
  state: State,
  call: ReceivedCall,
): Promise<Answer> {
  try {
    const {endpoint, params} = findEndpoint(endpoints, call.method, call.path);
    if (call.isTooLarge) throw new Refusal(413, 'too-large');
    const caller = findCaller(state, call.token, endpoint.access);
    const checked = endpoint.schema?.safeParse(call.body);
    if (checked?.success === false) throw new Refusal(400, 'invalid-request');
    const {query, apiAddress} = call;
    return await endpoint.handle({state, params, query, apiAddress, caller, body: checked?.data});
  } catch (error) {
    if (error instanceof Refusal) return {status: error.status, body: {error: error.code}};
    const detail = error instanceof Error ? error.stack : error;
    state.log(`${call.method} ${call.path} failed: ${detail}`);
    return {status: 500, body: {error: 'server-failed'}};
  }
}

function findCaller(state: State, token: string | null, access: Access) {
  const {sessions, byId} = state.accounts;
  const session = sessions.get(token ?? '');
  const account = session && byId.get(session.accountId);
  if (!session || !account || session.endedBy || session.expiresAt <= state.clock.now()) {
    if (access === 'anyone') return null;
    const isNews = session?.endedBy === 'password-change';
    throw new Refusal(401, isNews ? 'password-changed-elsewhere' : 'signed-out');
  }
  if (typeof access !== 'string' && !access.some(role => role === account.role)) {
    throw new Refusal(403, 'not-allowed');
  }
  return {account, session};
}

async function readText(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  let bytes = 0;
  // Read to the end in any case: a caller that is still sending wouldn't see the refusal.
  for await (const chunk of request) {
    bytes += chunk.length;
    if (bytes <= MAX_BODY_BYTES) chunks.push(chunk);
  }
  const isTooLarge = bytes > MAX_BODY_BYTES;
  return {text: isTooLarge ? '' : Buffer.concat(chunks).toString('utf8'), isTooLarge};
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
