import {Text, View} from 'react-native';
import {SignInButton, SignInField, TextLink} from './SignInControls';
import type {SignUpPageProps} from './SignUpScreen';
import {signInStyles} from './signInStyles';
import {canGoToAccountStep} from './signUpSteps';

type SignUpNamePageProps = SignUpPageProps & {onNext: () => void; onSignIn: () => void};

export function SignUpNamePage({form, onChange, onNext, onSignIn}: SignUpNamePageProps) {
  const isComplete = canGoToAccountStep(form.firstName, form.lastName);
  return (
    <View style={signInStyles.form}>
      <SignInField
        placeholder="First Name"
        value={form.firstName}
        onChangeText={firstName => onChange({firstName})}
        autoComplete="given-name"
      />
      <SignInField
        placeholder="Last Name"
        value={form.lastName}
        onChangeText={lastName => onChange({lastName})}
        autoComplete="family-name"
        enterKeyHint="next"
        onSubmitEditing={isComplete ? onNext : undefined}
      />
      <SignInButton label="Next" onPress={onNext} isDisabled={!isComplete} />
      <View style={signInStyles.footer}>
        <Text style={signInStyles.text}>Already have an account? </Text>
        <TextLink label="Sign In" onPress={onSignIn} look="yellow" />
      </View>
    </View>
  );
}
