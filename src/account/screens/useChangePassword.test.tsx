// @vitest-environment jsdom
import {act, renderHook, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {findSessionToken} from '../../base/findSessionToken';
import * as accountApi from '../accountApi';
import {useChangePassword} from './useChangePassword';

vi.mock('../accountApi');
vi.mock('../../base/findSessionToken');
const api = vi.mocked(accountApi);

beforeEach(() => {
  vi.resetAllMocks();
  vi.mocked(findSessionToken).mockResolvedValue('token');
  api.fetchPasswordStatus.mockResolvedValue('google-only');
  api.requestPasswordCode.mockResolvedValue(null);
  api.checkPasswordCode.mockResolvedValue(null);
});

async function openAtNewPassword() {
  const {result} = renderHook(useChangePassword);
  await waitFor(() => expect(result.current.codeSentAt).not.toBeNull());
  await act(() => result.current.checkCode('123456'));
  expect(result.current.step).toBe('new-password');
  return result;
}

test('a code is requested once, without a tap, and only when the account is known', async () => {
  api.fetchPasswordStatus.mockResolvedValueOnce('failed');
  const {result} = renderHook(useChangePassword);
  await waitFor(() => expect(result.current.isLoadFailed).toBe(true));
  expect(api.requestPasswordCode).not.toHaveBeenCalled();

  act(() => result.current.reload());
  expect(result.current.isLoading).toBe(true);
  await waitFor(() => expect(result.current.codeSentAt).not.toBeNull());
  expect(api.requestPasswordCode.mock.calls).toEqual([['token']]);
});

test('a code that was not sent starts no countdown', async () => {
  api.requestPasswordCode.mockResolvedValueOnce('No connection');
  const {result} = renderHook(useChangePassword);
  await waitFor(() => expect(result.current.error).toBe('No connection'));
  expect(result.current).toMatchObject({codeSentAt: null, isCodeSending: false});
});

test.each([
  ['wrong-code', 'code'],
  ['failed', 'new-password'],
] as const)('a change refused as "%s" leads to the step "%s"', async (kind, step) => {
  api.changePassword.mockResolvedValue({kind, message: 'Refused'});
  const result = await openAtNewPassword();
  await act(() => result.current.save('stairwell7'));
  expect(api.changePassword).toHaveBeenCalledWith('token', '123456', 'stairwell7');
  expect(result.current).toMatchObject({step, error: 'Refused', isSaving: false, isChanged: false});
});

test('a session that is gone says so instead of staying busy', async () => {
  const result = await openAtNewPassword();
  vi.mocked(findSessionToken).mockResolvedValue(null);
  await act(() => result.current.save('stairwell7'));
  expect(api.changePassword).not.toHaveBeenCalled();
  expect(result.current).toMatchObject({
    error: "Couldn't check your account. Try again.",
    isSaving: false,
  });
});
