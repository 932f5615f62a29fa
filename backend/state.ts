import {type AccountState, createAccountState} from './accounts/accountState';
import {type AlertState, createAlertState} from './alerts/alertState';
import {type Clock, createClock} from './clock';
import type {Fault, RecordedRequest} from './faults';
import type {FloorPlanState} from './floor-plans/floorPlanEndpoints';
import {createMailbox, type Mailbox} from './mailbox';
import {createPushService, type PushService} from './pushService';
import {createRadioMapState, type RadioMapState} from './radioMaps';
import {createTeamState, type TeamState} from './team/teamState';

/** Everything the backend knows, in memory. Each feature adds its own part. */
export type State = {
  log: (line: string) => void;
  clock: Clock;
  mailbox: Mailbox;
  accounts: AccountState;
  alerts: AlertState;
  radioMaps: RadioMapState;
  team: TeamState;
  floorPlans: FloorPlanState;
  push: PushService;
  /** For tests: what goes wrong on purpose, and what the app sent. */
  faults: Fault[];
  requests: RecordedRequest[];
};

export function createState(log: (line: string) => void = () => {}): State {
  const clock = createClock();
  return {
    log,
    clock,
    mailbox: createMailbox(clock, log),
    accounts: createAccountState(clock),
    alerts: createAlertState(),
    radioMaps: createRadioMapState(),
    team: createTeamState(),
    floorPlans: new Map(),
    push: createPushService(),
    faults: [],
    requests: [],
  };
}

/** Back to the beginning, in place: whoever holds the state sees it. */
export function resetState(state: State) {
  for (const fault of state.faults) fault.release();
  state.push.disconnectAll();
  Object.assign(state, createState(state.log));
}
