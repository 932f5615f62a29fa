import {createStore} from 'zustand/vanilla';
import {currentAlertData} from '../data/adminAlertStore';
import {type AlertData, alertIndex, type ConsoleCheckIn, teamForAlert} from '../data/alertData';
import {runAlertAction} from '../data/runAlertAction';
import {
  askCheckInOnServer,
  markTeamProgressOnServer,
  type TeamProgressStep,
} from '../data/staffAlertCalls';
import {closeAlert} from './closeAlert';

export type AlertAction = 'progress' | 'ask' | 'close';

type AlertActionState = {
  /** One at a time; the others wait for it. */
  running: AlertAction | null;
  /** What the latest try of each came to; empty when all went well. */
  errors: Record<AlertAction, string>;
  /** The close dialog is open. Kept with it: what the reporter had said by then. */
  closing: {checkIn: ConsoleCheckIn | undefined} | null;
};

const FAILED_TEXTS: Record<AlertAction, string> = {
  progress: "Couldn't update. Try again.",
  ask: "Couldn't ask. They may be safe already, or you're offline.",
  close: "Couldn't close. Try again.",
};

/** Longer than a shaking thumb needs for its next tap. */
const SETTLE_MILLISECONDS = 1000;

/** What somebody does about one alert, from its screen. */
export function createAlertActions(alertId: string, accountId: string | null) {
  const store = createStore<AlertActionState>(() => ({
    running: null,
    errors: {progress: '', ask: '', close: ''},
    closing: null,
  }));
  const {getState, setState} = store;

  // The lock is taken before anything is awaited: a double tap sends one request.
  async function run(action: AlertAction, act: () => Promise<boolean>): Promise<void> {
    if (getState().running !== null) return;
    setState({running: action});
    setError(action, '');
    const isDone = await act();
    if (!isDone) setError(action, FAILED_TEXTS[action]);
    // The next step takes the place of this one: "On my way" tapped twice must not say "Arrived".
    else if (action !== 'close') await new Promise(done => setTimeout(done, SETTLE_MILLISECONDS));
    setState({running: null});
  }

  const setError = (action: AlertAction, text: string) =>
    setState(({errors}) => ({errors: {...errors, [action]: text}}));

  return {
    store,

    reportProgress: (step: TeamProgressStep) =>
      run('progress', () =>
        runAlertAction(
          token => markTeamProgressOnServer(token, alertId, step),
          data => {
            const member = teamForAlert(data, alertId).find(({id}) => id === accountId);
            return Boolean(step === 'on-way' ? member?.onWayAt : member?.arrivedAt);
          },
        ),
      ),

    askSafety: () =>
      run('ask', () => {
        const before = checkInOf(currentAlertData(), alertId)?.askedAt;
        return runAlertAction(
          token => askCheckInOnServer(token, alertId),
          data => isAskedSince(checkInOf(data, alertId), before),
        );
      }),

    openClose(checkIn: ConsoleCheckIn | undefined) {
      if (getState().running !== null) return;
      setError('close', '');
      setState({closing: {checkIn}});
    },

    cancelClose() {
      if (getState().running !== 'close') setState({closing: null});
    },

    /** True when the alert is closed, by whomever. */
    async confirmClose(): Promise<boolean> {
      const {closing} = getState();
      let isClosed = false;
      await run('close', async () => {
        const outcome = await closeAlert(alertId, closing?.checkIn);
        isClosed = outcome === 'closed';
        if (outcome !== 'failed') setState({closing: null});
        return outcome !== 'failed';
      });
      return isClosed;
    },
  };
}

const checkInOf = (data: AlertData, alertId: string) => alertIndex(data).checkIns.get(alertId);

/** Reporters also speak up unasked, which the backend notes as asked and answered at once. */
const isAskedSince = (checkIn: ConsoleCheckIn | undefined, before: string | undefined): boolean =>
  checkIn !== undefined && checkIn.askedAt !== before && checkIn.askedAt !== checkIn.answeredAt;
