import {useCallback, useEffect, useState} from 'react';
import {findSessionToken} from '../../base/findSessionToken';
import {
  changePassword,
  checkPasswordCode,
  fetchPasswordStatus,
  requestPasswordCode,
} from '../accountApi';
import {PASSWORD_CHECK_FAILED_TEXT, type PasswordStatus, passwordStep} from './accountFormRules';

/** The way to a new password: a code by e-mail, its check, and the change itself. */
export function useChangePassword() {
  const [status, setStatus] = useState<PasswordStatus>(null);
  const [reloadCount, setReloadCount] = useState(0);
  const [codeSentAt, setCodeSentAt] = useState<number | null>(null);
  const [isCodeSending, setIsCodeSending] = useState(false);
  const [isCheckingCode, setIsCheckingCode] = useState(false);
  const [isSaving, setIsSaving] = useState(false);
  const [checkedCode, setCheckedCode] = useState<string | null>(null);
  const [error, setError] = useState('');
  const [isChanged, setIsChanged] = useState(false);

  const sendCode = useCallback(async () => {
    setIsCodeSending(true);
    setError('');
    const problem = await withToken(requestPasswordCode);
    setIsCodeSending(false);
    if (problem === null) setCodeSentAt(Date.now());
    else setError(problem);
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every reload asks again
  useEffect(() => {
    let isCurrent = true;
    setStatus(null);
    loadStatus().then(loaded => {
      if (!isCurrent) return;
      setStatus(loaded);
      if (loaded !== 'failed') sendCode();
    });
    return () => {
      isCurrent = false;
    };
  }, [reloadCount, sendCode]);

  const checkCode = async (code: string) => {
    setIsCheckingCode(true);
    setError('');
    const problem = await withToken(token => checkPasswordCode(token, code));
    setIsCheckingCode(false);
    if (problem === null) setCheckedCode(code);
    else setError(problem);
  };

  const save = async (newPassword: string) => {
    if (checkedCode === null) return;
    setIsSaving(true);
    setError('');
    const token = await findSessionToken();
    const result = token && (await changePassword(token, checkedCode, newPassword));
    setIsSaving(false);
    if (!result) setError(PASSWORD_CHECK_FAILED_TEXT);
    else if (result.kind === 'changed') setIsChanged(true);
    else {
      if (result.kind === 'wrong-code') setCheckedCode(null);
      setError(result.message);
    }
  };

  return {
    status,
    isLoading: status === null,
    isLoadFailed: status === 'failed',
    step: passwordStep(checkedCode),
    codeSentAt,
    isCodeSending,
    isCheckingCode,
    isSaving,
    error,
    isChanged,
    reload: () => setReloadCount(count => count + 1),
    sendCode,
    checkCode,
    save,
    clearError: () => setError(''),
  };
}

export type PasswordChange = ReturnType<typeof useChangePassword>;

async function loadStatus() {
  const token = await findSessionToken();
  return token === null ? 'failed' : fetchPasswordStatus(token);
}

async function withToken(call: (token: string) => Promise<string | null>) {
  const token = await findSessionToken();
  return token === null ? PASSWORD_CHECK_FAILED_TEXT : call(token);
}
