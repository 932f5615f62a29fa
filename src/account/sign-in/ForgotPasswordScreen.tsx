import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {useState} from 'react';
import type {AuthStackParams} from '../../routes';
import {sendResetCode} from '../accountApi';
import {EmailField, ErrorLine, SignInButton, TextLink} from './SignInControls';
import {SignInFrame} from './SignInFrame';

export function ForgotPasswordScreen({
  navigation,
}: NativeStackScreenProps<AuthStackParams, 'Forgot'>) {
  const [email, setEmail] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  const [error, setError] = useState('');

  const handleSendCode = async () => {
    const typedEmail = email.trim();
    if (!typedEmail.includes('@')) {
      setError('Enter your email address.');
      return;
    }
    setError('');
    setIsBusy(true);
    const problem = await sendResetCode(typedEmail);
    setIsBusy(false);
    if (problem === null) {
      navigation.navigate('OTP', {email: typedEmail, purpose: 'reset-password'});
    } else {
      setError(problem);
    }
  };

  return (
    <SignInFrame title="Forgot Password" subtitle="Enter your email and we'll send you a code">
      <EmailField
        value={email}
        onChangeText={setEmail}
        enterKeyHint="send"
        onSubmitEditing={isBusy ? undefined : handleSendCode}
      />
      <ErrorLine text={error} />
      <TextLink label="Back to Login" onPress={() => navigation.popTo('Login')} align="flex-end" />
      <SignInButton label="Send Code" onPress={handleSendCode} isBusy={isBusy} />
    </SignInFrame>
  );
}
