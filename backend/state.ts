import {type AccountState, createAccountState} from './accounts/accountState';
import {type AlertState, createAlertState} from './alerts/alertState';
import {type Archive, FORGETFUL_ARCHIVE} from './archive';
import {type Clock, createClock} from './clock';
import type {Fault, RecordedRequest} from './faults';
import type {FloorPlanState} from './floor-plans/floorPlanState';
import {createMailbox, type Mailbox} from './mailbox';
import {createPushService, type PushService} from './pushService';
import {createRadioMaps, type RadioMaps} from './radio-maps/radioMapState';
import {createTeamState, type TeamState} from './team/teamState';

/** Everything the backend knows. Each feature adds its own part; most of it goes with the server. */
export type State = {
  log: (line: string) => void;
  archive: Archive;
  clock: Clock;
  mailbox: Mailbox;
  accounts: AccountState;
  alerts: AlertState;
  radioMaps: RadioMaps;
  team: TeamState;
  floorPlans: FloorPlanState;
  push: PushService;
  /** For tests: what goes wrong on purpose, and what the app sent. */
  faults: Fault[];
  requests: RecordedRequest[];
};

export function createState(
  log: (line: string) => void = () => {},
  archive = FORGETFUL_ARCHIVE,
): State {
  const clock = createClock();
  return {
    log,
    archive,
    clock,
    mailbox: createMailbox(clock, log),
    accounts: createAccountState(clock),
    alerts: createAlertState(),
    radioMaps: createRadioMaps(archive),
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
  state.archive.clear();
  Object.assign(state, createState(state.log, state.archive));
}
