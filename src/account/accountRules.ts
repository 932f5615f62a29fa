/*
 * Holds the rules for account forms, the sentences for failed requests and the initials for a
 * badge, all as pure functions. The form checks build on each other: registering checks the names,
 * then hands over to the check for address and password, which ends in the check for the password
 * alone. Each stops at the first problem, so the order decides which sentence the user sees.
 */
import {NO_CONNECTION} from '../base/apiRequest';

export const MIN_PASSWORD_LENGTH = 8;
/**
 * Matches unaccented letters only, so "éèàüöñß1" counts as having no letter.
 */
export const PASSWORD_LETTER_PATTERN = /[A-Za-z]/;
export const PASSWORD_NUMBER_PATTERN = /[0-9]/;

export const NO_CONNECTION_TEXT = "Can't reach Brookvane. Check your connection and try again.";
export const SOMETHING_WENT_WRONG_TEXT = 'Something went wrong. Try again.';
export const GOOGLE_SIGN_IN_FAILED_TEXT =
  "Google sign-in didn't work. Try again, or use your email.";

/**
 * A Map takes keys of any type and has no inherited entries, so an unexpected code from the
 * backend, even an object, simply isn't found.
 */
const ERROR_TEXTS = new Map<unknown, string>([
  ['wrong-email-or-password', 'Wrong email or password.'],
  ['wrong-code', 'That code is wrong or expired. Check your email or send a new one.'],
  ['too-many-tries', 'Too many tries. Wait 15 minutes, then try again.'],
  ['google-sign-in-failed', GOOGLE_SIGN_IN_FAILED_TEXT],
  ['email-taken', 'This email already belongs to another Google account.'],
  ['account-exists', 'This email already has an account. Log in instead.'],
  ['password-changed-elsewhere', 'Your password was just changed on another phone. Sign in again.'],
  ['invalid-request', 'Check what you typed and try again.'],
]);

/** What to tell the user about a failed answer; `errorCode` is the `error` of its body. */
export function authErrorMessage(status: number, errorCode?: unknown): string {
  // Comes first because without a connection a code means nothing.
  if (status === NO_CONNECTION) return NO_CONNECTION_TEXT;
  return ERROR_TEXTS.get(errorCode) ?? SOMETHING_WENT_WRONG_TEXT;
}

export type RegisterForm = {
  firstName: string;
  lastName: string;
  email: string;
  password: string;
  confirmPassword: string;
};

/** The first problem of a form as a sentence, or null when there is none. */
export function registerFormProblem(form: RegisterForm): string | null {
  // Trimmed, so a name of spaces counts as empty.
  if (!form.firstName.trim() || !form.lastName.trim()) return 'Enter your first and last name.';
  return passwordFormProblem(form.email, form.password, form.confirmPassword);
}

export function passwordFormProblem(
  email: string,
  password: string,
  confirmation: string,
): string | null {
  if (!email.includes('@')) return 'Enter your email address.';
  return newPasswordProblem(password, confirmation);
}

export function newPasswordProblem(password: string, confirmation: string): string | null {
  // Length counts UTF-16 units, so an emoji adds 2.
  if (password.length < MIN_PASSWORD_LENGTH) {
    return `Use at least ${MIN_PASSWORD_LENGTH} characters for your password.`;
  }
  if (!PASSWORD_LETTER_PATTERN.test(password) || !PASSWORD_NUMBER_PATTERN.test(password)) {
    return 'Use a letter and a number in your password.';
  }
  // Compared last, so a mismatch shows up once the password itself is acceptable.
  return password === confirmation ? null : "The passwords don't match.";
}

/** The initials in a round profile badge: of the first name and, if there are more, of the last. */
export function profileInitials(displayName: string): string {
  // Spaces at the ends leave empty strings, which are dropped; the first character taken below
  // therefore exists.
  const names = displayName.split(/\s+/).filter(Boolean);
  // "Ana Maria Cruz" keeps Ana and Cruz, giving "AC"; a single name gives one initial and a blank
  // one gives "".
  const shown = names.length > 1 ? [names[0], names[names.length - 1]] : names;
  // Spreading splits by code point, which keeps an emoji whole where `name[0]` would give half of
  // it.
  return shown.map(name => [...name][0].toUpperCase()).join('');
}
