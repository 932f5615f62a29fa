import {setTimeout as wait} from 'node:timers/promises';
import type {Answer} from './endpoint';
import type {State} from './state';

/** What goes wrong on purpose for the calls of one path. */
export type FaultSettings = {
  /** As in "/auth/me"; a "*" at the end stands for any rest. */
  path: string;
  method?: string;
  /** The call isn't carried out and gets this status. */
  status?: number;
  /** With `status`: the answer's text as it is, which needn't be JSON. */
  body?: string;
  /** The call is carried out; its answer comes this much later. */
  delayMilliseconds?: number;
  /** The call is carried out; its answer waits for `release`. */
  isHeld?: boolean;
  /** The call is carried out, then the connection breaks without an answer. */
  isCutOff?: boolean;
  /** The fault ends after so many calls. */
  times?: number;
};

export type Fault = FaultSettings & {
  released: Promise<void>;
  /** Ends the fault and lets its held answers go. */
  release: () => void;
};

export type RecordedRequest = {
  method: string;
  path: string;
  body: unknown;
  token: string | null;
};

const MAX_REQUESTS = 1000;

export function addFault(state: State, settings: FaultSettings): Fault {
  let letGo = () => {};
  const released = new Promise<void>(resolve => {
    letGo = resolve;
  });
  const fault: Fault = {
    ...settings,
    released,
    release: () => {
      state.faults = state.faults.filter(other => other !== fault);
      letGo();
    },
  };
  // The newest fault of a path counts.
  state.faults = [fault, ...state.faults];
  return fault;
}

/** Carries a call out, or doesn't, as the faults say. Null: cut the connection. */
export async function withFaults(
  state: State,
  {method, path}: {method: string; path: string},
  carryOut: () => Promise<Answer>,
): Promise<Answer | null> {
  const fault = state.faults.find(candidate => concerns(candidate, method, path));
  if (!fault) return carryOut();
  if (fault.times !== undefined && --fault.times <= 0) {
    state.faults = state.faults.filter(other => other !== fault);
  }
  const answer =
    fault.status === undefined ? await carryOut() : {status: fault.status, text: fault.body ?? ''};
  if (fault.delayMilliseconds) await wait(fault.delayMilliseconds);
  if (fault.isHeld) await fault.released;
  return fault.isCutOff ? null : answer;
}

function concerns(fault: Fault, method: string, path: string): boolean {
  if (fault.method !== undefined && fault.method !== method) return false;
  return fault.path.endsWith('*') ? path.startsWith(fault.path.slice(0, -1)) : fault.path === path;
}

export function recordRequest(state: State, {method, path, body, token}: RecordedRequest) {
  state.requests.push({method, path, body, token});
  if (state.requests.length > MAX_REQUESTS) state.requests.shift();
}
