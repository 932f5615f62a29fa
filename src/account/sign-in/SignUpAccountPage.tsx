import {useCallback, useEffect, useRef} from 'react';
import {type TextInput, View} from 'react-native';
import {PasswordRuleList} from './PasswordRuleList';
import {arePasswordRulesMet} from './passwordRules';
import {EmailField, ErrorLine, NewPasswordField, SignInButton, TextLink} from './SignInControls';
import {PAGE_SLIDE_DURATION} from './SignUpPager';
import type {SignUpPageProps} from './SignUpScreen';
import {signInStyles} from './signInStyles';

type SignUpAccountPageProps = SignUpPageProps & {
  isShown: boolean;
  isBusy: boolean;
  error: string;
  onSignUp: () => void;
  onBack: () => void;
};

export function SignUpAccountPage({
  form,
  onChange,
  isShown,
  isBusy,
  error,
  onSignUp,
  onBack,
}: SignUpAccountPageProps) {
  const {email, password, confirmPassword} = form;
  const isComplete = arePasswordRulesMet(password, confirmPassword);
  const emailField = useRef<TextInput>(null);
  const focusTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // Whoever has tapped another field meanwhile goes on typing there.
  const keepCursor = useCallback(() => clearTimeout(focusTimer.current), []);

  // The keyboard would disturb the page while it slides in.
  useEffect(() => {
    if (!isShown) return;
    focusTimer.current = setTimeout(() => emailField.current?.focus(), PAGE_SLIDE_DURATION);
    return keepCursor;
  }, [isShown, keepCursor]);

  return (
    <View style={signInStyles.form}>
      <EmailField ref={emailField} value={email} onChangeText={text => onChange({email: text})} />
      <NewPasswordField
        placeholder="Password"
        value={password}
        onChangeText={text => onChange({password: text})}
        onFocus={keepCursor}
      />
      <NewPasswordField
        placeholder="Confirm Password"
        value={confirmPassword}
        onChangeText={text => onChange({confirmPassword: text})}
        onFocus={keepCursor}
        onSubmitEditing={isComplete && !isBusy ? onSignUp : undefined}
      />
      <PasswordRuleList password={password} confirmPassword={confirmPassword} />
      <ErrorLine text={error} />
      <SignInButton label="Sign Up" onPress={onSignUp} isBusy={isBusy} isDisabled={!isComplete} />
      <TextLink label="Back" onPress={onBack} isDisabled={isBusy} align="center" />
    </View>
  );
}
