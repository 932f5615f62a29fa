import type {AccountRole, NavigatorRole} from '../../../account/roles';

/** The debug tools are for admins, and for staff whose sign-in carries no account role. */
export function isMapToolsShown(
  accountRole: AccountRole | null | undefined,
  role: NavigatorRole | null,
  isAllowed: boolean,
): boolean {
  if (!isAllowed) return false;
  return accountRole ? accountRole === 'super_admin' || accountRole === 'admin' : role === 'admin';
}
