import {expect, jest, test} from '@jest/globals';
import {push} from '../src/platform/network/push';
import {isVibrating, openWith} from './android/notifications';

test('Android opens the app with an old tap again and again: it counts once', async () => {
  const opened = (alertId: string) => ({title: null, data: {alertId}});
  openWith('first');
  expect(await push.launchMessage()).toEqual(opened('first'));

  const onOpened = jest.fn();
  const stop = push.onMessageOpened(onOpened);
  openWith('second');
  expect(onOpened.mock.calls).toEqual([[opened('second')]]);
  stop();

  for (const tap of ['first', 'second']) {
    openWith(tap);
    expect(await push.launchMessage()).toBeNull();
  }
});

test('a phone in a pocket is felt when an alert comes', async () => {
  await push.deviceToken();
  expect(isVibrating('alerts')).toBe(true);
});
