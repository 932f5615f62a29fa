import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {useState} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import type {AuthStackParams} from '../../routes';
import {DIVIDER_COLOR} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {type SignInResult, signInWithEmail, signInWithGoogleIdToken} from '../accountApi';
import {getGoogleIdToken} from '../googleAccount';
import {GoogleMark} from './GoogleMark';
import {EmailField, ErrorLine, SignInButton, SignInField, TextLink} from './SignInControls';
import {SignInFrame} from './SignInFrame';
import {FIELD_COLOR, signInStyles} from './signInStyles';
import {useOpenSession} from './useOpenSession';

export function LoginScreen({navigation}: NativeStackScreenProps<AuthStackParams, 'Login'>) {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  const [error, setError] = useState('');
  const openSession = useOpenSession();

  const stop = (problem: string) => {
    setIsBusy(false);
    setError(problem);
  };

  const finishSignIn = async (result: SignInResult, accountEmail: string) => {
    if (result.kind === 'signed-in') {
      const problem = await openSession(result);
      if (problem !== null) stop(problem);
      return;
    }
    stop(result.kind === 'error' ? result.message : '');
    if (result.kind === 'needs-code') {
      navigation.navigate('OTP', {email: accountEmail, purpose: 'verify-email'});
    }
  };

  const handleLogin = async () => {
    const typedEmail = email.trim();
    setError('');
    setIsBusy(true);
    await finishSignIn(await signInWithEmail(typedEmail, password), typedEmail);
  };

  const handleGoogleLogin = async () => {
    setError('');
    setIsBusy(true);
    const google = await getGoogleIdToken();
    if (google.kind === 'token') {
      await finishSignIn(await signInWithGoogleIdToken(google.idToken), google.email);
    } else {
      stop(google.kind === 'error' ? google.message : '');
    }
  };

  const busyLook = isBusy && signInStyles.disabled;
  return (
    <SignInFrame title="Login" subtitle="Please sign in to continue">
      <EmailField value={email} onChangeText={setEmail} aria-disabled={isBusy} style={busyLook} />
      <SignInField
        placeholder="Password"
        value={password}
        onChangeText={setPassword}
        secureTextEntry
        autoCapitalize="none"
        autoComplete="current-password"
        enterKeyHint="go"
        onSubmitEditing={isBusy ? undefined : handleLogin}
        aria-disabled={isBusy}
        style={busyLook}
      />
      <TextLink
        label="Forgot your password?"
        onPress={() => navigation.navigate('Forgot')}
        align="flex-end"
      />
      <ErrorLine text={error} />
      <SignInButton label="Log In" onPress={handleLogin} isBusy={isBusy} />
      <TextLink
        label="Create new account"
        onPress={() => navigation.navigate('Register')}
        align="center"
      />
      <View style={styles.divider}>
        <View style={styles.line} />
        <Text style={signInStyles.text}>Or sign in with</Text>
        <View style={styles.line} />
      </View>
      <PillButton
        label="Sign in with Google"
        onPress={handleGoogleLogin}
        isDisabled={isBusy}
        style={styles.googleButton}
        frameStyle={busyLook}
      >
        <GoogleMark size={24} />
      </PillButton>
    </SignInFrame>
  );
}

const styles = StyleSheet.create({
  divider: {flexDirection: 'row', alignItems: 'center', gap: 12},
  line: {flex: 1, height: 1, backgroundColor: DIVIDER_COLOR},
  googleButton: {minHeight: 52, backgroundColor: FIELD_COLOR},
});
