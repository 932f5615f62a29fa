import {z} from 'zod';
import {profileInitials} from '../../../account/accountRules';
import {ROLE_ORDER, roleLabel, roleWithArticle} from '../../../account/roleLabels';
import type {AccountRole} from '../../../account/roles';
import {apiRequest, apiStatus} from '../../../base/apiRequest';

const teamSchema = z.object({
  users: z.array(z.object({id: z.string(), name: z.string(), email: z.string(), role: z.string()})),
});

export type TeamUser = z.infer<typeof teamSchema>['users'][number] & {initials: string};

export type TeamSection = {title: string; users: TeamUser[]};

export const MIN_SEARCH_LENGTH = 3;

export const TEAM_LOAD_FAILED_TEXT = "Couldn't load the team. Check the connection and try again.";
export const ROLE_SAVE_FAILED_TEXT = "Couldn't change the role. Try again.";

/** The staff, or with a search text everybody whom it fits, students too. */
export async function loadTeamOnServer(
  sessionToken: string,
  searchText: string,
): Promise<TeamUser[] | null> {
  const query = searchText === '' ? '' : `?search=${encodeURIComponent(searchText)}`;
  const {status, body} = await apiRequest(`/admin/users${query}`, teamSchema, {
    token: sessionToken,
  });
  if (status !== 200 || body === null) return null;
  return body.users.map(user => ({...user, initials: profileInitials(user.name)}));
}

/** Gives the answer's status; only 200 means changed. */
export const changeRoleOnServer = (sessionToken: string, userId: string, role: AccountRole) =>
  apiStatus(`/users/${encodeURIComponent(userId)}/role`, {
    method: 'PATCH',
    token: sessionToken,
    body: {role},
  });

export const teamSections = (users: readonly TeamUser[]): TeamSection[] =>
  ROLE_ORDER.map(role => ({
    title: `${roleLabel(role)}s`,
    users: users.filter(user => user.role === role),
  })).filter(section => section.users.length > 0);

/** Empty when the text is too short for a search. */
export function searchTextFor(search: string): string {
  const text = search.trim();
  return text.length >= MIN_SEARCH_LENGTH ? text : '';
}

/** Students are no part of the team, but a search may list them. */
export const withRoleChanged = (
  users: readonly TeamUser[],
  userId: string,
  role: AccountRole,
  isSearching: boolean,
): TeamUser[] =>
  users
    .map(user => (user.id === userId ? {...user, role} : user))
    .filter(user => user.id !== userId || role !== 'student' || isSearching);

/** As the newest list has them: whom the team lacks is a student now, but a search may lack anybody. */
export const latestUser = (
  user: TeamUser,
  users: readonly TeamUser[],
  isSearching: boolean,
): TeamUser =>
  users.find(({id}) => id === user.id) ?? (isSearching ? user : {...user, role: 'student'});

export const roleConfirmTitle = (name: string, role: AccountRole): string =>
  role === 'student' ? `Remove ${name} from the team?` : `Make ${name} ${roleWithArticle(role)}?`;

export const roleConfirmButton = (role: AccountRole): string =>
  role === 'student' ? 'Remove' : 'Change role';
