import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {useState} from 'react';
import {Text, View} from 'react-native';
import {minutesAndSeconds} from '../../base/dates';
import type {AuthStackParams} from '../../routes';
import {LiveRegion} from '../../ui/LiveRegion';
import {checkResetCode, resendVerifyCode, sendResetCode, verifyEmailCode} from '../accountApi';
import {CodeBoxes} from './CodeBoxes';
import {CODE_LENGTH, EMPTY_CODE} from './codeEntry';
import {useSecondsUntilResend} from './resendCooldown';
import {ErrorLine, SignInButton, TextLink} from './SignInControls';
import {SignInFrame} from './SignInFrame';
import {signInStyles} from './signInStyles';
import {useOpenSession} from './useOpenSession';

const CODE_RESENT_TEXT = 'We sent a new code. Older codes stop working.';

const PURPOSE_TEXTS = {
  'reset-password': {title: 'Enter Code', button: 'Continue'},
  'verify-email': {title: 'Verify Email', button: 'Verify Email'},
};

export function OtpScreen({navigation, route}: NativeStackScreenProps<AuthStackParams, 'OTP'>) {
  const {email, purpose} = route.params;
  const [code, setCode] = useState(EMPTY_CODE);
  const [isBusy, setIsBusy] = useState(false);
  const [error, setError] = useState('');
  const [notice, setNotice] = useState('');
  // The screen before this one has just had a code sent.
  const [lastSentAt, setLastSentAt] = useState(Date.now);
  const secondsLeft = useSecondsUntilResend(lastSentAt);
  const openSession = useOpenSession();

  const clearTexts = () => {
    setError('');
    setNotice('');
  };

  const handleVerify = async () => {
    clearTexts();
    setIsBusy(true);
    const problem = await (purpose === 'reset-password' ? openReset() : verifyEmail());
    if (problem === null) return;
    setIsBusy(false);
    setError(problem);
  };

  const openReset = async () => {
    const joinedCode = code.join('');
    const problem = await checkResetCode(email, joinedCode);
    if (problem === null) {
      setIsBusy(false);
      navigation.navigate('Reset', {email, code: joinedCode});
    }
    return problem;
  };

  const verifyEmail = async () => {
    const result = await verifyEmailCode(email, code.join(''));
    if (result.kind === 'signed-in') return openSession(result);
    return result.kind === 'error' ? result.message : '';
  };

  const handleResend = async () => {
    clearTexts();
    setLastSentAt(Date.now());
    const resend = purpose === 'reset-password' ? sendResetCode : resendVerifyCode;
    const problem = await resend(email);
    if (problem === null) {
      setCode(EMPTY_CODE);
      setNotice(CODE_RESENT_TEXT);
    } else {
      setLastSentAt(0);
      setError(problem);
    }
  };

  const texts = PURPOSE_TEXTS[purpose];
  return (
    <SignInFrame
      title={texts.title}
      subtitle={`Enter the ${CODE_LENGTH}-digit code sent to ${email}`}
    >
      <CodeBoxes look="sign-in" code={code} onChange={setCode} />
      <ErrorLine text={error} />
      <LiveRegion>{notice !== '' && <Text style={signInStyles.text}>{notice}</Text>}</LiveRegion>
      <SignInButton
        label={texts.button}
        onPress={handleVerify}
        isBusy={isBusy}
        isDisabled={code.includes('')}
        disabledStyle={{opacity: 0.5}}
      />
      <View style={signInStyles.footer}>
        <Text style={signInStyles.text}>Didn't get a code? </Text>
        {secondsLeft === 0 ? (
          <TextLink label="Resend" onPress={handleResend} look="yellow" />
        ) : (
          <Text style={signInStyles.text}>Resend in {minutesAndSeconds(secondsLeft)}</Text>
        )}
      </View>
    </SignInFrame>
  );
}
