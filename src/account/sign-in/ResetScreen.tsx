import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {useState} from 'react';
import type {AuthStackParams} from '../../routes';
import {resetPassword} from '../accountApi';
import {passwordFormProblem} from '../accountRules';
import {PasswordRuleList} from './PasswordRuleList';
import {arePasswordRulesMet} from './passwordRules';
import {ErrorLine, NewPasswordField, SignInButton} from './SignInControls';
import {SignInFrame} from './SignInFrame';
import {useOpenSession} from './useOpenSession';

export function ResetScreen({route}: NativeStackScreenProps<AuthStackParams, 'Reset'>) {
  const {email, code} = route.params;
  const [newPassword, setNewPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  const [error, setError] = useState('');
  const openSession = useOpenSession();
  const isComplete = arePasswordRulesMet(newPassword, confirmation);

  const handleReset = async () => {
    const formProblem = passwordFormProblem(email, newPassword, confirmation);
    if (formProblem !== null) {
      setError(formProblem);
      return;
    }
    setError('');
    setIsBusy(true);
    const problem = await resetAndSignIn();
    if (problem === null) return;
    setIsBusy(false);
    setError(problem);
  };

  const resetAndSignIn = async () => {
    const result = await resetPassword(email, code, newPassword);
    if (result.kind === 'signed-in') return openSession(result);
    return result.kind === 'error' ? result.message : '';
  };

  return (
    <SignInFrame title="Reset Password" subtitle="Enter a new password">
      <NewPasswordField
        placeholder="New Password"
        value={newPassword}
        onChangeText={setNewPassword}
      />
      <NewPasswordField
        placeholder="Confirm Password"
        value={confirmation}
        onChangeText={setConfirmation}
        onSubmitEditing={isComplete && !isBusy ? handleReset : undefined}
      />
      <PasswordRuleList password={newPassword} confirmPassword={confirmation} />
      <ErrorLine text={error} />
      <SignInButton
        label="Reset Password"
        onPress={handleReset}
        isBusy={isBusy}
        isDisabled={!isComplete}
      />
    </SignInFrame>
  );
}
