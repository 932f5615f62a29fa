import {randomUUID} from 'node:crypto';
import type {AccountRecord, BackendRole} from '../accounts/accountState';
import {MINUTE} from '../clock';
import type {State} from '../state';

/** The roles that an invite can offer. */
export const INVITED_ROLES = ['admin', 'dispatcher', 'responder'] as const;

export type Invite = {
  id: string;
  email: string;
  role: (typeof INVITED_ROLES)[number];
  invitedById: string;
  invitedByName: string;
  /** Milliseconds, as all times here. */
  expiresAt: number;
  code: string;
  codeSentAt: number;
  sentCodes: number;
  triesLeft: number;
  end: InviteEnd | null;
};

export type InviteEnd = 'accepted' | 'declined' | 'revoked' | 'cancelled' | 'expired';

/** One entry of the team's history. */
export type TeamEvent = {
  kind: 'invite-sent' | `invite-${InviteEnd}` | 'role-changed';
  at: string;
  email?: string;
  role?: BackendRole;
  actorName: string | null;
  personName?: string;
  fromRole?: BackendRole;
  toRole?: BackendRole;
};

export type TeamState = {invites: Map<string, Invite>; history: TeamEvent[]};

export const createTeamState = (): TeamState => ({invites: new Map(), history: []});

const INVITE_LIFETIME = 48 * 60 * MINUTE;
export const MAX_WRONG_CODES = 5;

export function addInvite(
  state: State,
  fields: Pick<Invite, 'email' | 'role' | 'code'>,
  actor: AccountRecord,
): Invite {
  const now = state.clock.now();
  const invite: Invite = {
    ...fields,
    id: randomUUID(),
    invitedById: actor.id,
    invitedByName: actor.displayName,
    expiresAt: now + INVITE_LIFETIME,
    codeSentAt: now,
    sentCodes: 1,
    triesLeft: MAX_WRONG_CODES,
    end: null,
  };
  state.team.invites.set(invite.id, invite);
  noteInvite(state, invite, 'invite-sent', {actorName: actor.displayName});
  return invite;
}

export function endInvite(
  state: State,
  invite: Invite,
  end: InviteEnd,
  people: {actorName?: string; personName?: string} = {},
) {
  invite.end = end;
  noteInvite(state, invite, `invite-${end}`, people);
}

function noteInvite(
  {team, clock}: State,
  {email, role, end, expiresAt}: Invite,
  kind: TeamEvent['kind'],
  {actorName = null, personName}: {actorName?: string | null; personName?: string},
) {
  const at = new Date(end === 'expired' ? expiresAt : clock.now()).toISOString();
  team.history.push({kind, at, email, role, actorName, personName});
}

/** Invites that still wait for an answer, newest first. Those whose time is up end here. */
export function pendingInvites(state: State): Invite[] {
  const open = [...state.team.invites.values()].filter(({end}) => end === null);
  for (const invite of open) {
    if (invite.expiresAt <= state.clock.now()) endInvite(state, invite, 'expired');
  }
  return open.filter(({end}) => end === null).reverse();
}
