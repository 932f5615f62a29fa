import {useState} from 'react';
import {findSessionToken} from '../../../base/findSessionToken';
import {useLoadedOnFocus} from '../../kit/useLoaded';
import {
  AUTO_CLOSE_LOAD_FAILED_TEXT,
  AUTO_CLOSE_SAVE_FAILED_TEXT,
  readAutoCloseOnServer,
  saveAutoCloseOnServer,
} from './autoCloseApi';

/** Whether old alerts close by themselves; null until that is known. */
export function useAutoCloseSetting() {
  const saved = useLoadedOnFocus(readAutoCloseOnServer);
  /** The user's choice on its way to the backend. */
  const [savingValue, setSavingValue] = useState<boolean | null>(null);
  const [saveError, setSaveError] = useState('');

  async function save(isOn: boolean): Promise<void> {
    setSaveError('');
    setSavingValue(isOn);
    const token = await findSessionToken();
    const isSaved = token !== null && (await saveAutoCloseOnServer(token, isOn));
    setSavingValue(null);
    if (isSaved) {
      saved.change(() => isOn);
      return;
    }
    setSaveError(AUTO_CLOSE_SAVE_FAILED_TEXT);
    // Without an answer it may have been saved all the same.
    saved.reload().then(value => {
      if (value === isOn) setSaveError('');
    });
  }

  return {
    isOn: savingValue ?? saved.value,
    isLoading: saved.isLoading,
    isSaving: savingValue !== null,
    loadError: saved.hasFailed ? AUTO_CLOSE_LOAD_FAILED_TEXT : '',
    saveError,
    reload: saved.reload,
    save,
  };
}
