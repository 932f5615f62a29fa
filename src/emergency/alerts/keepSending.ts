import {AppState} from 'react-native';
import {onBetterNetwork} from '../../platform/network/reachability';
import {defineBackgroundJob} from '../../platform/system/backgroundJob';
import {isAllStored, isAnythingWaiting, sendWhatWaits} from './checkIns';
import {giveUpOverduePosts, giveUpPosts} from './emergencyRequest';
import {emergencyStorage} from './emergencyStorage';
import {oneAtATime} from './oneAtATime';

const RETRY_MILLISECONDS = 30_000;

/**
 * Sends what waits on the phone, at every moment at which it may get through. Called once, when the
 * app's code is loaded: there may be nobody signed in, and no screen.
 */
export function keepSending(): void {
  sendWhatWaits();

  onBetterNetwork(hasJoined => {
    // No answer comes through the network that the phone was in before.
    if (hasJoined) giveUpPosts();
    sendWhatWaits();
  });

  AppState.addEventListener('change', state => {
    if (state === 'active') sendAfterPause();
  });

  // Also when the phone calls itself offline: some do so long after they have joined a network.
  setInterval(sendWhatWaits, RETRY_MILLISECONDS);

  keepJobWhileNeeded();
}

/** Timers may have stood still until now, and with them the time limit of a request. */
function sendAfterPause(): Promise<void> {
  giveUpOverduePosts();
  return sendWhatWaits();
}

/** With the display off or the app swept away, the system wakes it up for what waits. */
function keepJobWhileNeeded() {
  const job = defineBackgroundJob('send-alerts', sendAfterPause);
  const adjust = oneAtATime(async () => {
    if (!isAnythingWaiting()) await job.callOff();
    // A phone that runs out of space takes no new job, but keeps the one for what it has stored.
    else if (isAllStored()) await job.request();
  });
  // A phone that refuses is asked again at the next change, such as another attempt to send.
  const tryToAdjust = () => void adjust().catch(() => {});
  emergencyStorage.subscribe(tryToAdjust);
  tryToAdjust();
}
