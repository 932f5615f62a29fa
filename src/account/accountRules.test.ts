/*
 * Pins down the exact sentences for form problems and failed answers, and the initials for a name.
 * The form cases each change a few fields of one valid form, so the sentence points to the changed
 * field.
 */
import {expect, test} from 'vitest';
import {
  authErrorMessage,
  newPasswordProblem,
  passwordFormProblem,
  profileInitials,
  registerFormProblem,
} from './accountRules';

const FORM = {
  firstName: 'Ana',
  lastName: 'Cruz',
  email: 'ana@x.org',
  password: 'abcdefg1',
  confirmPassword: 'abcdefg1',
};

// In the blank case several fields are wrong, and the name is reported because it is checked
// first. A lone "@" passes, as the address check looks for nothing more.
test.each<[string, Partial<typeof FORM>, string | null]>([
  ['complete', {}, null],
  [
    'blank',
    {firstName: ' ', lastName: '', email: '', password: ''},
    'Enter your first and last name.',
  ],
  ['without an address', {email: 'ana', password: ''}, 'Enter your email address.'],
  ['with only an @', {email: '@'}, null],
  ['with 7 characters', {password: 'abcdef1'}, 'Use at least 8 characters for your password.'],
  ['without a digit', {password: 'abcdefgh'}, 'Use a letter and a number in your password.'],
  ['without a letter', {password: '12345678'}, 'Use a letter and a number in your password.'],
  ['with other letters', {password: 'éèàüöñß1'}, 'Use a letter and a number in your password.'],
  ['with a slip', {confirmPassword: 'abcdefg2'}, "The passwords don't match."],
])('a form %s', (_, changes, problem) => {
  expect(registerFormProblem({...FORM, ...changes})).toBe(problem);
});

test('shorter forms ask for less', () => {
  expect(passwordFormProblem('', '', '')).toBe('Enter your email address.');
  expect(newPasswordProblem('', '')).toBe('Use at least 8 characters for your password.');
});

// Status 0 wins over a known code. 'constructor' would find an inherited property in a plain
// object, so it must fall through to the general text.
test.each([
  [0, 'wrong-code', "Can't reach Brookvane. Check your connection and try again."],
  [401, 'wrong-email-or-password', 'Wrong email or password.'],
  [500, undefined, 'Something went wrong. Try again.'],
  [400, {nested: 'constructor'}, 'Something went wrong. Try again.'],
  [400, 'constructor', 'Something went wrong. Try again.'],
])('status %i with %o', (status, code, sentence) =>
  expect(authErrorMessage(status, code)).toBe(sentence),
);

// The emoji takes two UTF-16 units and must not be cut in half.
test.each([
  ['Ana Maria Cruz', 'AC'],
  ['  élodie  ', 'É'],
  ['   ', ''],
  ['😀 Smith', '😀S'],
])('initials of "%s"', (name, initials) => expect(profileInitials(name)).toBe(initials));
