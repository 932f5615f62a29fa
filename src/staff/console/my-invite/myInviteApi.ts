import {z} from 'zod';
import {roleWithArticle} from '../../../account/roleLabels';
import {ACCOUNT_ROLES, type AccountRole} from '../../../account/roles';
import {apiRequest, apiStatus} from '../../../base/apiRequest';

const roleSchema = z.enum(ACCOUNT_ROLES);

const inviteSchema = z.object({
  id: z.string(),
  role: roleSchema,
  invitedByName: z.string().nullish(),
});

/** The staff role that somebody offers to who is signed in. */
export type Invite = z.infer<typeof inviteSchema>;

export type AcceptResult =
  | {kind: 'accepted'; role: AccountRole}
  | {kind: 'wrong-code'; triesLeft: number}
  /** Too many wrong codes. */
  | {kind: 'cancelled'}
  | {kind: 'ended'}
  | {kind: 'failed'};

export type ResendResult = 'sent' | 'too-fast' | 'too-many' | 'ended' | 'failed';

export const CANCELLED_TEXT = 'This invite was cancelled after 5 wrong codes. Ask for a new one.';
export const ENDED_TEXT = 'This invite has ended. Ask for a new one.';
export const ACCEPT_FAILED_TEXT = "Couldn't reach the server. Try again.";
export const DECLINE_FAILED_TEXT = "Couldn't decline. Try again.";
export const OPEN_CONSOLE_FAILED_TEXT = "Couldn't open the console. Try again.";

export async function loadMyInvite(sessionToken: string): Promise<Invite | null> {
  const schema = z.object({invite: inviteSchema.nullish()});
  const {status, body} = await apiRequest('/invites/mine', schema, {token: sessionToken});
  return (status === 200 && body?.invite) || null;
}

const acceptAnswer = z.object({
  role: roleSchema.optional(),
  error: z.string().optional(),
  triesLeft: z.number().optional(),
});

export type AcceptAnswer = z.infer<typeof acceptAnswer>;

export async function acceptInviteOnServer(
  sessionToken: string,
  inviteId: string,
  code: string,
): Promise<AcceptResult> {
  const {status, body} = await apiRequest(pathOf(inviteId, 'accept'), acceptAnswer, {
    method: 'POST',
    token: sessionToken,
    body: {code},
  });
  return acceptResultFor(status, body);
}

/** An invite that has ended by itself counts as declined. */
export async function declineInviteOnServer(
  sessionToken: string,
  inviteId: string,
): Promise<boolean> {
  const request = {method: 'POST', token: sessionToken};
  return [200, 404].includes(await apiStatus(pathOf(inviteId, 'decline'), request));
}

export async function resendInviteOnServer(
  sessionToken: string,
  inviteId: string,
): Promise<ResendResult> {
  const schema = z.object({error: z.string().optional()});
  const request = {method: 'POST', token: sessionToken};
  const {status, body} = await apiRequest(pathOf(inviteId, 'resend'), schema, request);
  return resendResultFor(status, body?.error);
}

const pathOf = (inviteId: string, action: string) =>
  `/invites/${encodeURIComponent(inviteId)}/${action}`;

export function acceptResultFor(status: number, body: AcceptAnswer | null): AcceptResult {
  if (status === 200 && body?.role) return {kind: 'accepted', role: body.role};
  if (status === 400 && body?.error === 'wrong-code' && body.triesLeft !== undefined) {
    return {kind: 'wrong-code', triesLeft: body.triesLeft};
  }
  if (status === 410) return {kind: 'cancelled'};
  if (status === 404) return {kind: 'ended'};
  return {kind: 'failed'};
}

export function resendResultFor(status: number, error: string | undefined): ResendResult {
  if (status === 200) return 'sent';
  if (status === 429) return error === 'too-fast' ? 'too-fast' : 'too-many';
  return status === 404 ? 'ended' : 'failed';
}

export const inviteHeadline = ({invitedByName, role}: Invite): string =>
  `${invitedByName ?? 'Someone'} invited you to join Brookvane as ${roleWithArticle(role)}`;

export const acceptedTitle = (role: AccountRole): string => `You're now ${roleWithArticle(role)}`;

export const wrongCodeText = (triesLeft: number): string =>
  `That code doesn't match. ${triesLeft} ${triesLeft === 1 ? 'try' : 'tries'} left.`;

const RESEND_TOASTS: Record<ResendResult, string> = {
  sent: 'New code sent',
  'too-fast': 'Wait a minute before asking for another code.',
  'too-many': 'No more codes for this invite. Ask for a new one.',
  ended: ENDED_TEXT,
  failed: "Couldn't send a new code. Try again.",
};

export const resendToastText = (result: ResendResult): string => RESEND_TOASTS[result];

export const canAccept = (code: readonly string[], isBusy: boolean): boolean =>
  !isBusy && !code.includes('');
