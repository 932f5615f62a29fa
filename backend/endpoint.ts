import type {z} from 'zod';
import type {AccountRecord, BackendRole, Session} from './accounts/accountState';
import type {State} from './state';

/** Who may call an endpoint. 'anyone' also knows the caller when a valid session comes along. */
export type Access = 'anyone' | 'signed-in' | readonly BackendRole[];

/** Those who decide what happens with alerts. */
export const DISPATCHING_ROLES = ['super_admin', 'admin', 'dispatcher'] as const;
export const STAFF_ROLES = [...DISPATCHING_ROLES, 'responder'] as const;

type PathParams<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? {[key in Name]: string} & PathParams<Rest>
  : Path extends `${string}:${infer Name}`
    ? {[key in Name]: string}
    : unknown;

type Caller = {account: AccountRecord; session: Session};

export type Call<Body, Path extends string, Who extends Access> = {
  state: State;
  params: PathParams<Path>;
  query: URLSearchParams;
  body: Body;
  caller: Who extends 'anyone' ? Caller | null : Caller;
  /** The address under which the caller reached the API, for links in answers. */
  apiAddress: string;
};

/** `body` goes out as JSON, `text` as it is. */
export type Answer = {status: number; body?: unknown; text?: string};

export type Endpoint = {
  method: string;
  path: string;
  access: Access;
  schema: z.ZodType | null;
  // Each endpoint's own types are checked where it is written; the table holds them all alike.
  // biome-ignore lint/suspicious/noExplicitAny: see above
  handle: (call: any) => Answer | Promise<Answer>;
};

/**
 * One line of a feature's table: `endpoint('POST /alerts/:id/close', STAFF_ROLES, schema, handler)`.
 * The schema is null for calls without a body.
 */
export function endpoint<Path extends string, const Who extends Access, Body = undefined>(
  route: `${'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'} ${Path}`,
  access: Who,
  schema: z.ZodType<Body> | null,
  handle: (call: Call<Body, Path, Who>) => Answer | Promise<Answer>,
): Endpoint {
  const [method, path] = route.split(' ');
  return {method, path, access, schema, handle};
}

export const ok = (body?: unknown): Answer => ({status: 200, body});

/** Thrown by handlers: the request is refused with this status and `error` code. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
  ) {
    super(code);
  }
}

/** The endpoint for a request, with its path parameters; refuses unknown paths and methods. */
export function findEndpoint(endpoints: readonly Endpoint[], method: string, path: string) {
  let isPathKnown = false;
  for (const candidate of endpoints) {
    const params = matchPath(candidate.path, path);
    if (params === null) continue;
    if (candidate.method === method) return {endpoint: candidate, params};
    isPathKnown = true;
  }
  throw isPathKnown ? new Refusal(405, 'method-not-allowed') : new Refusal(404, 'not-found');
}

function matchPath(pattern: string, path: string): Record<string, string> | null {
  const expected = pattern.split('/');
  const given = path.split('/');
  if (expected.length !== given.length) return null;
  const params: Record<string, string> = {};
  for (let i = 0; i < expected.length; i++) {
    if (expected[i].startsWith(':') && given[i] !== '') {
      params[expected[i].slice(1)] = decodePart(given[i]);
    } else if (expected[i] !== given[i]) return null;
  }
  return params;
}

function decodePart(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    throw new Refusal(400, 'invalid-request');
  }
}
