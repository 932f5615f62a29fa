import {profileInitials} from './accountRules';
import {ACCOUNT_ROLES, type AccountRole, isAccountRole} from './roles';

/** Highest first; orders the sections of a team and the choices for a role. */
export const ROLE_ORDER = ACCOUNT_ROLES;

const ROLE_LABELS: Record<AccountRole, string> = {
  super_admin: 'Super Admin',
  admin: 'Admin',
  dispatcher: 'Dispatcher',
  responder: 'Responder',
  student: 'Student',
};

export const roleLabel = (role: AccountRole): string => ROLE_LABELS[role];

/** Also for codes that only a newer backend knows. */
export const roleLabelOf = (code: string | null | undefined): string =>
  isAccountRole(code) ? ROLE_LABELS[code] : (code ?? '');

/** As in "an Admin". */
export const roleWithArticle = (role: AccountRole): string =>
  `${role === 'admin' ? 'an' : 'a'} ${ROLE_LABELS[role]}`;

export const ROLE_INFO_TITLE = 'Roles';

export const ROLE_INFO_TEXT = [
  'Super Admin: everything, including roles and auto-close.',
  'Admin: maps, alerts, teams and closing alerts.',
  'Dispatcher: assigns teams and closes alerts.',
  'Responder: answers alerts with On my way and Arrived.',
  'Student: navigation and raising alerts.',
].join('\n');

export type SignedInProfile = {name: string; initials: string; roleLabel: string};

export function signedInProfile(
  displayName: string | null,
  role: AccountRole | null,
): SignedInProfile {
  const name = displayName?.trim() || 'Signed in';
  return {
    name,
    initials: profileInitials(name),
    roleLabel: role === null ? 'Test sign-in' : roleLabel(role),
  };
}
