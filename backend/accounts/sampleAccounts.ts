import type {AccountRecord, BackendRole} from './accountState';
import {hashPasswordNow} from './passwords';

export const SAMPLE_PASSWORD = 'campus2025';

export const SAMPLE_ACCOUNTS: readonly {
  id: string;
  role: BackendRole | null;
  displayName: string;
  email: string;
}[] = [
  {
    id: 'sample-student',
    role: 'student',
    displayName: 'Lena Okafor',
    email: 'student@brookvane.test',
  },
  {
    id: 'sample-responder',
    role: 'responder',
    displayName: 'Tomas Reyes',
    email: 'responder@brookvane.test',
  },
  {
    id: 'sample-responder-2',
    role: 'responder',
    displayName: 'Hana Duarte',
    email: 'responder2@brookvane.test',
  },
  {
    id: 'sample-dispatcher',
    role: 'dispatcher',
    displayName: 'Mira Lindqvist',
    email: 'dispatcher@brookvane.test',
  },
  {id: 'sample-admin', role: 'admin', displayName: 'Joel Santos', email: 'admin@brookvane.test'},
  {
    id: 'sample-super-admin',
    role: 'super_admin',
    displayName: 'Ines Moreau',
    email: 'super@brookvane.test',
  },
  {id: 'sample-demo', role: null, displayName: 'Noor Vance', email: 'demo@brookvane.test'},
];

// Hashing is slow on purpose; one hash serves every backend of a test run.
let passwordHash: string | null = null;

export function sampleAccounts(): AccountRecord[] {
  passwordHash ??= hashPasswordNow(SAMPLE_PASSWORD);
  return SAMPLE_ACCOUNTS.map(account => ({
    ...account,
    passwordHash,
    googleId: null,
    isEmailVerified: true,
  }));
}
