import {expect, jest, test} from '@jest/globals';
import {push} from '../src/platform/network/push';

const tapOn = (identifier: string) => ({
  notification: {request: {identifier, content: {title: null, data: {alertId: identifier}}}},
});

test('Android hands the tap that started the app over at every later start: it counts once', async () => {
  const lastTap = jest.spyOn(
    jest.requireMock<typeof import('expo-notifications')>('expo-notifications'),
    'getLastNotificationResponse',
  );
  lastTap.mockReturnValue(tapOn('first') as never);
  expect(await push.launchMessage()).toEqual({title: null, data: {alertId: 'first'}});
  lastTap.mockReturnValue(tapOn('second') as never);
  expect(await push.launchMessage()).toEqual({title: null, data: {alertId: 'second'}});
  lastTap.mockReturnValue(tapOn('first') as never);
  expect(await push.launchMessage()).toBeNull();
});
