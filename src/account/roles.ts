export const ACCOUNT_ROLES = [
  'super_admin',
  'admin',
  'dispatcher',
  'responder',
  'student',
] as const;

export type AccountRole = (typeof ACCOUNT_ROLES)[number];

/** The app that an account opens: the student app or the staff console. */
export type NavigatorRole = 'user' | 'admin';

export type UserAccount = {
  id: string;
  displayName: string;
  email: string;
  role: AccountRole;
  /** False or missing: the account signs in through Google only. */
  hasPassword?: boolean;
};

export const isAccountRole = (value: unknown): value is AccountRole =>
  ACCOUNT_ROLES.some(role => role === value);

/**
 * Staff roles open the console. So does an account without any role, the test sign-in, which sees
 * sample data there. A role that a newer backend invented must not hand out the console.
 */
export function navigatorRoleFor(role: AccountRole | null | undefined): NavigatorRole {
  if (role === null || role === undefined) return 'admin';
  return isAccountRole(role) && role !== 'student' ? 'admin' : 'user';
}

export const openedAppFor = (role: NavigatorRole, viewAsStudent: boolean): NavigatorRole =>
  role === 'admin' && viewAsStudent ? 'user' : role;

/** A saved account whose session token is gone can do nothing; it has to sign in again. */
export const isSignInWithoutSession = (savedRole: NavigatorRole | null, token: string | null) =>
  savedRole !== null && token === null;
