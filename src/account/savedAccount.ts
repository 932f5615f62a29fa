import {AUTH_ACCOUNT_ID_KEY, currentAccountId} from '../base/session';
import {authStorage} from '../base/stores';
import {
  type AccountRole,
  isAccountRole,
  type NavigatorRole,
  navigatorRoleFor,
  type UserAccount,
} from './roles';

const ROLE_KEY = 'brookvane.auth.role';
const USERNAME_KEY = 'brookvane.auth.username';
const ACCOUNT_ROLE_KEY = 'brookvane.auth.accountRole';
const EMAIL_KEY = 'brookvane.auth.email';
const VIEW_AS_STUDENT_KEY = 'brookvane.auth.viewAsStudent';

/** Who is signed in, as the phone remembers it from one start to the next. */
export type SavedAccount = {
  /** Null: nobody is signed in. */
  role: NavigatorRole | null;
  accountRole: AccountRole | null;
  username: string | null;
  email: string | null;
  accountId: string | null;
  viewAsStudent: boolean;
};

export function readSavedAccount(): SavedAccount {
  const accountRole = authStorage.getString(ACCOUNT_ROLE_KEY);
  return {
    role: readPersistedRole(),
    accountRole: isAccountRole(accountRole) ? accountRole : null,
    username: authStorage.getString(USERNAME_KEY) ?? null,
    email: authStorage.getString(EMAIL_KEY) ?? null,
    accountId: currentAccountId(),
    viewAsStudent: authStorage.getBoolean(VIEW_AS_STUDENT_KEY) ?? false,
  };
}

export function readPersistedRole(): NavigatorRole | null {
  const role = authStorage.getString(ROLE_KEY);
  return role === 'user' || role === 'admin' ? role : null;
}

export function saveAccount(account: UserAccount) {
  saveText(ROLE_KEY, navigatorRoleFor(account.role));
  saveText(USERNAME_KEY, account.displayName);
  saveText(ACCOUNT_ROLE_KEY, account.role);
  saveText(EMAIL_KEY, account.email);
  saveText(AUTH_ACCOUNT_ID_KEY, account.id);
}

export const saveViewAsStudent = (isStudentView: boolean) =>
  authStorage.keep(VIEW_AS_STUDENT_KEY, isStudentView);

export function clearSavedAccount() {
  // The id goes first: if the app is closed in between, nothing more is done in this name.
  for (const key of [
    AUTH_ACCOUNT_ID_KEY,
    ROLE_KEY,
    USERNAME_KEY,
    ACCOUNT_ROLE_KEY,
    EMAIL_KEY,
    VIEW_AS_STUDENT_KEY,
  ]) {
    authStorage.remove(key);
  }
}

// The backend may leave a field out (the test sign-in has no role). The one of the account before
// must not stay in its place.
function saveText(key: string, text: string | null | undefined) {
  if (typeof text === 'string') authStorage.keep(key, text);
  else authStorage.remove(key);
}
