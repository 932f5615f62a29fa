import {useFocusEffect} from '@react-navigation/native';
import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {useCallback, useState} from 'react';
import {onSystemBack} from '../../platform/system/systemBack';
import type {AuthStackParams} from '../../routes';
import {register} from '../accountApi';
import {registerFormProblem} from '../accountRules';
import {SignInFrame} from './SignInFrame';
import {SignUpAccountPage} from './SignUpAccountPage';
import {SignUpNamePage} from './SignUpNamePage';
import {SignUpPager} from './SignUpPager';
import {type SignUpStep, signUpStepText, stepAfterBack} from './signUpSteps';

const EMPTY_FORM = {firstName: '', lastName: '', email: '', password: '', confirmPassword: ''};

export type SignUpForm = typeof EMPTY_FORM;

export type SignUpPageProps = {
  form: SignUpForm;
  /** Replaces one field and leaves the others. */
  onChange: (field: Partial<SignUpForm>) => void;
};

export function SignUpScreen({navigation}: NativeStackScreenProps<AuthStackParams, 'Register'>) {
  const [form, setForm] = useState(EMPTY_FORM);
  const [step, setStep] = useState<SignUpStep>('name');
  const [isBusy, setIsBusy] = useState(false);
  const [error, setError] = useState('');

  /** False when there is no step to go back to. */
  const handleBackStep = useCallback(() => {
    const previousStep = stepAfterBack(step);
    if (previousStep === null) return false;
    setError('');
    setStep(previousStep);
    return true;
  }, [step]);

  // While busy the step must not change under the registration that is under way.
  useFocusEffect(
    useCallback(() => onSystemBack(() => isBusy || handleBackStep()), [isBusy, handleBackStep]),
  );

  const handleSignUp = async () => {
    const formProblem = registerFormProblem(form);
    if (formProblem !== null) {
      setError(formProblem);
      return;
    }
    const email = form.email.trim();
    const displayName = `${form.firstName.trim()} ${form.lastName.trim()}`;
    setError('');
    setIsBusy(true);
    const problem = await register(email, form.password, displayName);
    setIsBusy(false);
    if (problem === null) navigation.navigate('OTP', {email, purpose: 'verify-email'});
    else setError(problem);
  };

  const pageProps: SignUpPageProps = {
    form,
    onChange: field => setForm(current => ({...current, ...field})),
  };
  return (
    <SignInFrame title="Sign Up" subtitle={signUpStepText(step)}>
      <SignUpPager
        step={step}
        namePage={
          <SignUpNamePage
            {...pageProps}
            onNext={() => setStep('account')}
            onSignIn={() => navigation.popTo('Login')}
          />
        }
        accountPage={
          <SignUpAccountPage
            {...pageProps}
            isShown={step === 'account'}
            isBusy={isBusy}
            error={error}
            onSignUp={handleSignUp}
            onBack={handleBackStep}
          />
        }
      />
    </SignInFrame>
  );
}
