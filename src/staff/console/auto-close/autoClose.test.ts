// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {useEffect} from 'react';
import {afterEach, expect, test, vi} from 'vitest';
import {useAutoCloseSetting} from './useAutoCloseSetting';

vi.mock('../../../base/findSessionToken', () => ({findSessionToken: async () => 'token'}));
vi.mock('@react-navigation/native', () => ({
  useFocusEffect: (effect: () => void) => useEffect(effect, [effect]),
}));
afterEach(() => vi.unstubAllGlobals());

test.each([
  [true, ''],
  [false, "Couldn't save. Try again."],
])('a change without an answer that was saved: %s', async (isSaved, error) => {
  let autoCloseAlerts = false;
  vi.stubGlobal('fetch', async (_: string, {method}: RequestInit) => {
    if (method === 'GET') return Response.json({autoCloseAlerts});
    autoCloseAlerts = isSaved;
    throw new Error('No network');
  });
  const {result} = renderHook(() => useAutoCloseSetting());
  await vi.waitFor(() => expect(result.current.isOn).toBe(false));
  await act(() => result.current.save(true));
  await vi.waitFor(() =>
    expect(result.current).toMatchObject({isOn: isSaved, saveError: error, isLoading: false}),
  );
});
