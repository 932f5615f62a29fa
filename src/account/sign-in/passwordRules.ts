import {
  MIN_PASSWORD_LENGTH,
  PASSWORD_LETTER_PATTERN,
  PASSWORD_NUMBER_PATTERN,
} from '../accountRules';

export type PasswordRule = {
  label: string;
  /** "waiting" while nothing is typed that could be judged. */
  state: 'met' | 'unmet' | 'waiting';
};

/** What a new password must fulfil, judged as the user types. */
export function passwordRules(password: string, confirmPassword: string): PasswordRule[] {
  const rule = (label: string, typed: string, isMet: boolean): PasswordRule => ({
    label,
    state: typed === '' ? 'waiting' : isMet ? 'met' : 'unmet',
  });
  return [
    rule(
      `At least ${MIN_PASSWORD_LENGTH} characters`,
      password,
      password.length >= MIN_PASSWORD_LENGTH,
    ),
    rule('A letter', password, PASSWORD_LETTER_PATTERN.test(password)),
    rule('A number', password, PASSWORD_NUMBER_PATTERN.test(password)),
    rule('Passwords match', confirmPassword, password === confirmPassword),
  ];
}

export const arePasswordRulesMet = (password: string, confirmPassword: string) =>
  passwordRules(password, confirmPassword).every(({state}) => state === 'met');
