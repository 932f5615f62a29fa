import {expect, jest, test} from '@jest/globals';
import {act, renderHook} from '@testing-library/react-native';
import {buildAlert, raiseAlert} from '../src/emergency/alerts/alertQueue';
import {useAlertQueueRetry} from '../src/emergency/alerts/useAlertQueueRetry';
import {network} from './android/network';

test('an alert goes on trying in a network that Android finds no internet in', async () => {
  jest.useFakeTimers();
  const isBackendAsked = jest.fn(async () => new Response(null, {status: 503}));
  globalThis.fetch = isBackendAsked as never;
  network.setState({isInternetReachable: false});
  await raiseAlert(buildAlert('red'));
  renderHook(useAlertQueueRetry);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(isBackendAsked).toHaveBeenCalledTimes(2);
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(isBackendAsked).toHaveBeenCalledTimes(3);
});
