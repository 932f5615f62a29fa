import {beforeEach, expect, jest, test} from '@jest/globals';
import {DeviceEventEmitter, NativeModules} from 'react-native';
import {offlinePacks} from '../src/platform/storage/offlinePacks';

const library = NativeModules.RNMBXOfflineModule;
const listeners = {onProgress: jest.fn(), onError: jest.fn()};

/** What Android reports of a pack. Of an unknown whole it says that all is there. */
async function report(completed: number, required: number) {
  DeviceEventEmitter.emit('Progress', {
    payload: {
      name: 'campus',
      state: completed === required ? 'Complete' : 'Active',
      percentage: (completed * 100) / required,
      completedResourceSize: completed,
      requiredResourceCount: required,
    },
  });
  await Promise.resolve();
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers({doNotFake: ['queueMicrotask']});
  library.getPacks = async () => [{metadata: '{"name": "campus"}'}];
  library.resumePackDownload = jest.fn(async () => {});
  library.createPack = jest.fn();
});

test('a download that was cut off goes on, and is reported at a readable pace', async () => {
  await offlinePacks.resume('campus', listeners);
  expect(library.resumePackDownload).toHaveBeenCalledWith('campus');
  expect(library.createPack).not.toHaveBeenCalled();

  await report(0, 0);
  await report(60, 100);
  await report(61, 100);
  jest.advanceTimersByTime(200);
  await report(70, 100);
  await report(100, 100);
  expect(listeners.onProgress.mock.calls).toEqual(
    [60, 70, 100].map(percentage => [{percentage, completedBytes: percentage}]),
  );
});
