import {randomBytes, randomUUID} from 'node:crypto';
import {type Clock, DAY} from '../clock';
import {createTryLimit, type TryLimit} from '../tryLimit';
import {type Codes, createCodes} from './codes';
import {sampleAccounts} from './sampleAccounts';

export type BackendRole = 'super_admin' | 'admin' | 'dispatcher' | 'responder' | 'student';

export type AccountRecord = {
  id: string;
  displayName: string;
  email: string;
  /** Null for the test sign-in: its console shows built-in alerts. */
  role: BackendRole | null;
  /** Null for an account that signs in through Google only. */
  passwordHash: string | null;
  /** The Google account's own id, once the two belong together. */
  googleId: string | null;
  isEmailVerified: boolean;
};

export type Session = {
  token: string;
  accountId: string;
  expiresAt: number;
  /** Why it was ended before its time; a device learns it with its next call. */
  endedBy: 'sign-out' | 'password-change' | null;
  pushTokens: Set<string>;
};

export type AccountState = {
  byId: Map<string, AccountRecord>;
  sessions: Map<string, Session>;
  codes: Codes;
  wrongPasswords: TryLimit;
};

const SESSION_LIFETIME = 30 * DAY;
const MAX_WRONG_PASSWORDS = 10;

export function createAccountState(clock: Clock): AccountState {
  return {
    byId: new Map(sampleAccounts().map(account => [account.id, account])),
    sessions: new Map(),
    codes: createCodes(clock),
    wrongPasswords: createTryLimit(clock, MAX_WRONG_PASSWORDS),
  };
}

export function findAccountByEmail(accounts: AccountState, email: string): AccountRecord | null {
  for (const account of accounts.byId.values()) if (account.email === email) return account;
  return null;
}

export function addAccount(
  accounts: AccountState,
  fields: Pick<AccountRecord, 'displayName' | 'email'> & Partial<AccountRecord>,
): AccountRecord {
  const account: AccountRecord = {
    id: randomUUID(),
    role: 'student',
    passwordHash: null,
    googleId: null,
    isEmailVerified: false,
    ...fields,
  };
  accounts.byId.set(account.id, account);
  return account;
}

export function openSession(accounts: AccountState, clock: Clock, accountId: string): Session {
  const session: Session = {
    token: randomBytes(32).toString('base64url'),
    accountId,
    expiresAt: clock.now() + SESSION_LIFETIME,
    endedBy: null,
    pushTokens: new Set(),
  };
  accounts.sessions.set(session.token, session);
  return session;
}

export function endSession(session: Session, reason: 'sign-out' | 'password-change') {
  session.endedBy = reason;
  session.pushTokens.clear();
}

/** Signs the account out everywhere but on the device that keeps `kept`. */
export function endOtherSessions(accounts: AccountState, accountId: string, kept?: Session) {
  for (const session of accounts.sessions.values()) {
    if (session.accountId === accountId && session !== kept && session.endedBy === null) {
      endSession(session, 'password-change');
    }
  }
}
