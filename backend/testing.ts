import {afterAll, beforeAll, beforeEach} from 'vitest';
import type {BackendRole} from './accounts/accountState';
import {openSession} from './accounts/accountState';
import {type RunningServer, startServer} from './server';
import {resetState, type State} from './state';

// biome-ignore lint/suspicious/noExplicitAny: tests read what they expect to find
export type Reply = {status: number; body: any};

/** A backend for a test file, as new for each test, that the sample accounts call. */
export function testBackend() {
  let server: RunningServer;
  beforeAll(async () => {
    server = await startServer();
  });
  beforeEach(() => resetState(server.state));
  afterAll(() => server.close());

  return {
    get state(): State {
      return server.state;
    },
    get port() {
      return server.port;
    },
    async call(role: BackendRole | null, route: string, body?: unknown): Promise<Reply> {
      const [method, path] = route.split(' ');
      const response = await fetch(`http://127.0.0.1:${server.port}/api${path}`, {
        method,
        headers: role ? {Authorization: `Bearer ${sessionOf(server.state, role)}`} : {},
        body: body === undefined ? undefined : JSON.stringify(body),
      });
      return {status: response.status, body: await response.json()};
    },
  };
}

/** A token of the sample account that came with this role. */
export const sessionOf = ({accounts, clock}: State, role: BackendRole): string =>
  openSession(accounts, clock, `sample-${role.replace('_', '-')}`).token;
