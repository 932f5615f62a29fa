import {beforeAll, beforeEach, expect, jest, test} from '@jest/globals';
import {AppState, type AppStateStatus} from 'react-native';
import {storage} from '../src/base/stores';
import {buildAlert, queuedAlertCount, raiseAlert} from '../src/emergency/alerts/alertQueue';
import {NetInfoStateType, network} from './android/network';

type TaskEvent = {data: object; error: null; executionInfo: {eventId: string; taskName: string}};

/** The system's side of background jobs: it knows the app's tasks, and starts them when it likes. */
const mockSystem = {
  tasks: new Map<string, {minimumInterval: number}>(),
  /** Android starts no run of a job before the one before has ended. */
  isJobRunning: false,
  startTask: (_event: TaskEvent) => {},
};

jest.mock('expo-background-task/build/ExpoBackgroundTaskModule', () => ({
  __esModule: true,
  default: {
    getStatusAsync: async () => 2,
    registerTaskAsync: async (name: string, options: {minimumInterval: number}) => {
      mockSystem.tasks.set(name, options);
    },
    unregisterTaskAsync: async (name: string) => {
      if (!mockSystem.tasks.delete(name)) throw new Error(`Task '${name}' not found`);
    },
  },
}));
jest.mock('expo-task-manager/build/ExpoTaskManager', () => ({
  __esModule: true,
  default: {
    __expo_module_name__: 'ExpoTaskManager',
    EVENT_NAME: 'TaskManager.executeTask',
    addListener(_name: string, listener: typeof mockSystem.startTask) {
      mockSystem.startTask = listener;
    },
    isTaskRegisteredAsync: async (name: string) => mockSystem.tasks.has(name),
    notifyTaskFinishedAsync: async () => {
      mockSystem.isJobRunning = false;
    },
  },
}));

type Request = {
  answer: (status: number) => void;
  /** Android's HTTP client has limits of its own, which count in the background too. */
  runOutOfTime: () => void;
  isGivenUp: () => boolean;
};
let requests: Request[] = [];

const {unknown, none, cellular, wifi} = NetInfoStateType;
const UNKNOWN = {type: unknown, isConnected: false, isInternetReachable: false};
const WIFI = {type: wifi, isConnected: true, isInternetReachable: true};
const NONE = {type: none, isConnected: false, isInternetReachable: false};
/** Android finds no internet where only its own test pages are out of reach. */
const UNPROVEN = {type: cellular, isConnected: true, isInternetReachable: false};

let changeAppState = (_state: AppStateStatus) => {};

/** On a busy machine even loading the app's modules takes long. */
const START_MILLISECONDS = 180_000;

beforeAll(async () => {
  // As with the display off: time passes, but no timer runs out.
  jest.useFakeTimers({doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick']});
  globalThis.fetch = ((_address: string, {signal}: RequestInit) =>
    new Promise<Response>((resolve, reject) => {
      requests.push({
        answer: status => resolve(new Response(null, {status})),
        runOutOfTime: () => reject(new Error('timeout')),
        isGivenUp: () => signal!.aborted,
      });
    })) as never;
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    changeAppState = listener as typeof changeAppState;
    return {remove() {}} as never;
  });
  network.setState(UNKNOWN);
  // Somebody called for help and swept the app away.
  const alert = {...buildAlert('red'), accountId: null};
  storage.set('emergency.alertQueue', JSON.stringify([alert]));
  // Nothing is drawn: the system loads the app's code without an activity.
  await import('../src/app/entry');
  await settled();
  expect(requests).toHaveLength(1);
  await expectSent();
}, START_MILLISECONDS);

beforeEach(async () => {
  requests = [];
  raiseAlert(buildAlert('red'));
  await settled();
  expect(requests).toHaveLength(1);
});

async function settled() {
  for (let turn = 0; turn < 20; turn++) await new Promise(resolve => setImmediate(resolve));
}

async function startJob() {
  const [taskName] = mockSystem.tasks.keys();
  expect([taskName, mockSystem.isJobRunning]).toEqual([expect.any(String), false]);
  mockSystem.isJobRunning = true;
  mockSystem.startTask({data: {}, error: null, executionInfo: {eventId: 'run', taskName}});
  await settled();
}

const pass = (seconds: number) => jest.setSystemTime(Date.now() + seconds * 1000);

async function expectSent() {
  requests.at(-1)!.answer(201);
  await settled();
  expect(queuedAlertCount()).toBe(0);
  expect([mockSystem.tasks.size, mockSystem.isJobRunning]).toEqual([0, false]);
}

test('joining a network ends what began in the one before', async () => {
  // Android tells only now in which network the app was started.
  network.setState(WIFI);
  network.setState(NONE);
  await settled();
  expect(requests).toHaveLength(1);
  network.setState(UNPROVEN);
  await settled();
  expect([requests.length, requests[0].isGivenUp()]).toEqual([2, true]);
  await expectSent();
});

test('a job of the system sends what waits, until nothing does', async () => {
  expect([...mockSystem.tasks.values()]).toEqual([{minimumInterval: 1}]);
  pass(10);
  await startJob();
  expect([requests.length, requests[0].isGivenUp()]).toEqual([2, true]);
  pass(120);
  requests[1].runOutOfTime();
  await settled();
  expect([requests.length, mockSystem.isJobRunning]).toEqual([2, false]);
  await startJob();
  expect(requests).toHaveLength(3);
  await expectSent();
});

test('a job waits for a request that may still be answered, and then tries again', async () => {
  pass(9);
  await startJob();
  expect([requests.length, requests[0].isGivenUp()]).toEqual([1, false]);
  requests[0].runOutOfTime();
  await settled();
  expect(requests).toHaveLength(2);
  await expectSent();
});

test('the job stays for an alert that is stored, though the phone runs out of space', async () => {
  const full = jest.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('no space');
  });
  requests[0].answer(429);
  await settled();
  expect(mockSystem.tasks.size).toBe(1);
  full.mockRestore();
  await startJob();
  await expectSent();
});

test('coming to the front ends only a request whose time is over', async () => {
  changeAppState('active');
  await settled();
  expect(requests).toHaveLength(1);
  pass(10);
  changeAppState('background');
  await settled();
  expect(requests).toHaveLength(1);
  changeAppState('active');
  await settled();
  expect(requests).toHaveLength(2);
  await expectSent();
});

test('the retries go on, whatever the phone says of its network', async () => {
  for (const state of [UNPROVEN, NONE]) {
    network.setState(state);
    await settled();
    const before = requests.length;
    requests.at(-1)!.answer(503);
    await settled();
    await jest.advanceTimersByTimeAsync(30_000);
    expect(requests).toHaveLength(before + 1);
  }
  await expectSent();
});
