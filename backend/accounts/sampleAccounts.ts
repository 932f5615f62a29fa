import type {AccountRecord, BackendRole} from './accountState';
import {hashPasswordNow} from './passwords';

export const SAMPLE_PASSWORD = 'campus2025';

export const SAMPLE_ACCOUNTS: readonly {role: BackendRole; displayName: string; email: string}[] = [
  {role: 'student', displayName: 'Lena Okafor', email: 'student@brookvane.test'},
  {role: 'responder', displayName: 'Tomas Reyes', email: 'responder@brookvane.test'},
  {role: 'dispatcher', displayName: 'Mira Lindqvist', email: 'dispatcher@brookvane.test'},
  {role: 'admin', displayName: 'Joel Santos', email: 'admin@brookvane.test'},
  {role: 'super_admin', displayName: 'Ines Moreau', email: 'super@brookvane.test'},
];

// Hashing is slow on purpose; one hash serves every backend of a test run.
let passwordHash: string | null = null;

export function sampleAccounts(): AccountRecord[] {
  passwordHash ??= hashPasswordNow(SAMPLE_PASSWORD);
  return SAMPLE_ACCOUNTS.map(account => ({
    ...account,
    id: `sample-${account.role.replace('_', '-')}`,
    passwordHash,
    googleId: null,
    isEmailVerified: true,
  }));
}
