import {z} from 'zod';
import {roleLabelOf} from '../../../account/roleLabels';
import type {AccountRole} from '../../../account/roles';
import {apiRequest, apiStatus} from '../../../base/apiRequest';

const pendingInviteSchema = z.object({
  id: z.string(),
  email: z.string(),
  role: z.string(),
  /** ISO-8601. */
  expiresAt: z.string(),
});

/** An invite that nobody has answered yet. */
export type PendingInvite = z.infer<typeof pendingInviteSchema>;

export type SendInviteResult =
  'sent' | 'already-on-team' | 'already-invited' | 'too-many' | 'failed';

export const INVITE_ROLES = ['admin', 'dispatcher', 'responder'] as const satisfies AccountRole[];
export type InviteRole = (typeof INVITE_ROLES)[number];
export const DEFAULT_INVITE_ROLE: InviteRole = 'responder';

export const EMAIL_PLACEHOLDER = 'name@brookvane.test';
export const INVITE_SEND_FAILED_TEXT = "Couldn't send. Try again.";
export const INVITES_LOAD_FAILED_TEXT = "Couldn't load pending invites.";
export const INVITE_REVOKE_FAILED_TEXT = "Couldn't revoke the invite. Try again.";

export async function loadPendingInvitesOnServer(
  sessionToken: string,
): Promise<PendingInvite[] | null> {
  const schema = z.object({invites: z.array(pendingInviteSchema)});
  const {status, body} = await apiRequest('/admin/invites', schema, {token: sessionToken});
  return status === 200 && body ? body.invites : null;
}

export async function sendInviteOnServer(
  sessionToken: string,
  email: string,
  role: InviteRole,
): Promise<SendInviteResult> {
  const {status, body} = await apiRequest('/admin/invites', z.object({error: z.string()}), {
    method: 'POST',
    token: sessionToken,
    body: {email: email.trim(), role},
  });
  return sendInviteResultFor(status, body?.error);
}

/** Gives the answer's status; only 200 means revoked. */
export const revokeInviteOnServer = (sessionToken: string, inviteId: string) =>
  apiStatus(`/admin/invites/${encodeURIComponent(inviteId)}`, {
    method: 'DELETE',
    token: sessionToken,
  });

export function sendInviteResultFor(status: number, error: string | undefined): SendInviteResult {
  if (status === 201) return 'sent';
  if (status === 429) return 'too-many';
  const isKnown = error === 'already-on-team' || error === 'already-invited';
  return status === 409 && isKnown ? error : 'failed';
}

const SEND_ERROR_TEXTS: Record<SendInviteResult, string> = {
  sent: '',
  'already-on-team': 'That email is already on the team.',
  'already-invited': "There's already a pending invite for that email.",
  'too-many': 'Too many invites this hour. Try again later.',
  failed: INVITE_SEND_FAILED_TEXT,
};

export const sendInviteErrorText = (result: SendInviteResult): string => SEND_ERROR_TEXTS[result];

/** One "@" after something, then a domain whose last full stop stands between two parts. */
const EMAIL_PATTERN = /^[^ @]+@[^ @]+\.[^ @.]+$/;

export const canSendInvite = (email: string, isSending: boolean): boolean =>
  !isSending && EMAIL_PATTERN.test(email.trim());

export const inviteSentTitle = (email: string): string =>
  `Invite sent to ${email.trim().toLowerCase()}`;

export const revokeConfirmTitle = (email: string): string => `Revoke the invite to ${email}?`;

/** As in "Responder, expires in 5 hours"; `now` in milliseconds. */
export const pendingInviteDetail = ({role, expiresAt}: PendingInvite, now: number): string =>
  `${roleLabelOf(role)}, ${expiryText(Date.parse(expiresAt) - now)}`;

function expiryText(millisecondsLeft: number): string {
  if (millisecondsLeft <= 0) return 'expired';
  const hours = Math.floor(millisecondsLeft / 3_600_000);
  if (hours === 0) return 'expires in under an hour';
  return `expires in ${hours} ${hours === 1 ? 'hour' : 'hours'}`;
}
