import {useState} from 'react';
import {findSessionToken} from '../../base/findSessionToken';
import {toast} from '../../platform/system/toast';
import {useAuth} from '../AuthProvider';
import {changeDisplayName} from '../accountApi';
import {NAME_FAILED_TEXT, NAME_UPDATED_TEXT} from './accountFormRules';

export function useChangeName() {
  const {updateAccount} = useAuth();
  const [isSaving, setIsSaving] = useState(false);
  const [saveError, setSaveError] = useState('');

  /** True when the name was saved. */
  const save = async (name: string): Promise<boolean> => {
    setIsSaving(true);
    setSaveError('');
    const token = await findSessionToken();
    const result = token && (await changeDisplayName(token, name.trim()));
    setIsSaving(false);
    if (!result || result.kind === 'failed') {
      setSaveError(NAME_FAILED_TEXT);
      return false;
    }
    updateAccount(result.account);
    toast.short(NAME_UPDATED_TEXT);
    return true;
  };

  return {isSaving, saveError, save, clearError: () => setSaveError('')};
}
