import {z} from 'zod';
import type {AccountRecord} from '../accounts/accountState';
import {isoNow} from '../clock';
import {endpoint, ok, Refusal, STAFF_ROLES} from '../endpoint';
import {pendingInvites} from './teamState';

const role = z.enum([...STAFF_ROLES, 'student']);

/** People and their roles. */
export const teamEndpoints = [
  // Without a search, the staff; a search also finds students, who may be taken on.
  endpoint('GET /admin/users', ['super_admin'], null, ({state, query}) => {
    const words = (query.get('search') ?? '').trim().toLowerCase();
    const isWanted = ({displayName, email, role}: AccountRecord) =>
      words === '' ? role !== 'student' : `${displayName}\n${email}`.toLowerCase().includes(words);
    const people = [...state.accounts.byId.values()]
      .filter(account => account.isEmailVerified && account.role !== null && isWanted(account))
      .sort((a, b) => a.displayName.localeCompare(b.displayName));
    return ok({
      users: people.map(({id, displayName: name, email, role}) => ({id, name, email, role})),
    });
  }),

  endpoint(
    'PATCH /users/:id/role',
    ['super_admin'],
    z.object({role}),
    ({state, caller, params, body}) => {
      const account = state.accounts.byId.get(params.id);
      if (!account) throw new Refusal(404, 'not-found');
      // Otherwise the last super admin could leave a team that nobody can lead.
      if (account === caller.account) throw new Refusal(409, 'own-role');
      if (account.role === body.role) return ok();
      state.team.history.push({
        kind: 'role-changed',
        at: isoNow(state.clock),
        actorName: caller.account.displayName,
        personName: account.displayName,
        fromRole: account.role ?? undefined,
        toRole: body.role,
      });
      account.role = body.role;
      return ok();
    },
  ),

  endpoint('GET /admin/invites/history', ['super_admin'], null, ({state}) => {
    pendingInvites(state);
    const events = [...state.team.history].sort((a, b) => Date.parse(b.at) - Date.parse(a.at));
    return ok({events});
  }),
];
