import {randomInt} from 'node:crypto';
import {z} from 'zod';
import {email} from '../accounts/accountEndpoints';
import {type AccountRecord, findAccountByEmail} from '../accounts/accountState';
import {SENT_AGAIN_WITHIN} from '../accounts/codes';
import {MINUTE} from '../clock';
import {endpoint, ok, Refusal} from '../endpoint';
import type {State} from '../state';
import {addInvite, endInvite, INVITED_ROLES, type Invite, pendingInvites} from './teamState';

const MAX_INVITES_AN_HOUR = 10;
const MAX_SENT_CODES = 5;
// The app offers another code after 60 s by its own clock.
const RESEND_COOLDOWN = 50_000;

/** How somebody joins the staff: a super admin invites an address, its owner answers. */
export const inviteEndpoints = [
  endpoint('GET /admin/invites', ['super_admin'], null, ({state}) =>
    ok({
      invites: pendingInvites(state).map(({id, email, role, expiresAt}) => ({
        id,
        email,
        role,
        expiresAt: new Date(expiresAt).toISOString(),
      })),
    }),
  ),

  endpoint(
    'POST /admin/invites',
    ['super_admin'],
    z.object({email, role: z.enum(INVITED_ROLES)}),
    ({state, caller, body}) => {
      const account = findAccountByEmail(state.accounts, body.email);
      if (account && account.role !== 'student') throw new Refusal(409, 'already-on-team');
      const pending = pendingInvites(state).find(({email}) => email === body.email);
      if (pending) {
        const isSentAgain =
          pending.role === body.role &&
          pending.invitedById === caller.account.id &&
          state.clock.now() - pending.codeSentAt < SENT_AGAIN_WITHIN;
        if (isSentAgain) return {status: 201};
        throw new Refusal(409, 'already-invited');
      }
      if (invitesOfLastHour(state) >= MAX_INVITES_AN_HOUR) throw new Refusal(429, 'too-many');
      mailCode(state, addInvite(state, {...body, code: newCode()}, caller.account));
      return {status: 201};
    },
  ),

  endpoint('DELETE /admin/invites/:id', ['super_admin'], null, ({state, caller, params}) => {
    const pending = pendingInvites(state);
    const invite = state.team.invites.get(params.id);
    // Sent again, as after a lost answer, it is revoked already.
    if (invite?.end === 'revoked') return ok();
    if (!invite || !pending.includes(invite)) throw new Refusal(404, 'not-found');
    endInvite(state, invite, 'revoked', {actorName: caller.account.displayName});
    return ok();
  }),

  endpoint('GET /invites/mine', 'signed-in', null, ({state, caller}) => {
    const invite = pendingInvites(state).find(invite => isFor(invite, caller.account));
    if (!invite) return ok({invite: null});
    const {id, role, invitedByName} = invite;
    return ok({invite: {id, role, invitedByName}});
  }),

  endpoint(
    'POST /invites/:id/accept',
    'signed-in',
    z.object({code: z.string().regex(/^\d{6}$/)}),
    ({state, caller, params, body}) => {
      const invite = ownInvite(state, params.id, caller.account);
      if (body.code !== invite.code) {
        invite.triesLeft -= 1;
        if (invite.triesLeft > 0) {
          const {triesLeft} = invite;
          return {status: 400, body: {error: 'wrong-code', triesLeft}};
        }
        endInvite(state, invite, 'cancelled');
        throw new Refusal(410, 'cancelled');
      }
      caller.account.role = invite.role;
      endInvite(state, invite, 'accepted', {personName: caller.account.displayName});
      return ok({role: invite.role});
    },
  ),

  endpoint('POST /invites/:id/decline', 'signed-in', null, ({state, caller, params}) => {
    endInvite(state, ownInvite(state, params.id, caller.account), 'declined');
    return ok();
  }),

  // Another code doesn't renew the tries, or nobody would ever run out of them.
  endpoint('POST /invites/:id/resend', 'signed-in', null, ({state, caller, params}) => {
    const invite = ownInvite(state, params.id, caller.account);
    const now = state.clock.now();
    if (invite.sentCodes >= MAX_SENT_CODES) throw new Refusal(429, 'too-many');
    if (now - invite.codeSentAt < RESEND_COOLDOWN) throw new Refusal(429, 'too-fast');
    const sentCodes = invite.sentCodes + 1;
    Object.assign(invite, {code: newCode(), codeSentAt: now, sentCodes});
    mailCode(state, invite);
    return ok();
  }),
];

/** Whoever is on the staff by now needs no invite, which might even take a higher role away. */
const isFor = ({email}: Invite, account: AccountRecord) =>
  email === account.email && account.role === 'student';

/** Other people's invites don't exist for the caller. */
function ownInvite(state: State, id: string, account: AccountRecord): Invite {
  const pending = pendingInvites(state);
  const invite = state.team.invites.get(id);
  if (!invite || !isFor(invite, account)) throw new Refusal(404, 'ended');
  if (invite.end === 'cancelled') throw new Refusal(410, 'cancelled');
  if (!pending.includes(invite)) throw new Refusal(404, 'ended');
  return invite;
}

const invitesOfLastHour = ({team, clock}: State) =>
  team.history.filter(
    ({kind, at}) => kind === 'invite-sent' && Date.parse(at) > clock.now() - 60 * MINUTE,
  ).length;

const newCode = () => String(randomInt(1_000_000)).padStart(6, '0');

const mailCode = ({mailbox}: State, {email, code, role}: Invite) =>
  mailbox.send({to: email, about: `joining the staff (${role})`, code});
