import {vi} from 'vitest';

/** A request on its way: it may arrive late or never, and so may its answer. */
export type StaffRequest = {
  token: string;
  method: string;
  path: string;
  body: unknown;
  /** The phone no longer waits for it. */
  isGivenUp: boolean;
  answer: (status: number, body: unknown) => void;
  fail: () => void;
};

/** What all phones have sent and nobody has answered yet. */
export const network: {requests: StaffRequest[]} = {requests: []};

export type StaffPhone = Awaited<ReturnType<typeof createStaffPhone>>;

/** The console's code as one phone runs it, with a memory of its own. */
export async function createStaffPhone() {
  vi.resetModules();
  const modules = await Promise.all([
    import('../../../base/session'),
    import('../data/adminAlertStore'),
    import('../data/alertPolling'),
    import('../detail/alertActions'),
    import('../teams/saveTeams'),
    import('../teams/teamPicker'),
  ]);
  const [session, store, polling, actions, teams, picker] = modules;
  return {...session, ...store, ...polling, ...actions, ...teams, ...picker};
}

export function staffFetch(address: string, init: RequestInit): Promise<Response> {
  return new Promise((resolve, reject) => {
    const request: StaffRequest = {
      token: new Headers(init.headers).get('Authorization')!.replace('Bearer ', ''),
      method: init.method ?? 'GET',
      path: address.slice(address.indexOf('/admin/')),
      body: init.body ? JSON.parse(String(init.body)) : undefined,
      isGivenUp: false,
      answer: (status, body) => resolve(Response.json(body ?? null, {status})),
      fail: () => reject(new TypeError('Network request failed')),
    };
    init.signal?.addEventListener('abort', () => {
      request.isGivenUp = true;
    });
    network.requests.push(request);
  });
}

export const everythingSettled = () => new Promise<void>(resolve => setImmediate(resolve));
