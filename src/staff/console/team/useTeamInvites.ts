import {useState} from 'react';
import {NO_CONNECTION} from '../../../base/apiRequest';
import {findSessionToken} from '../../../base/findSessionToken';
import {useLoadedOnFocus} from '../../kit/useLoaded';
import {
  INVITES_LOAD_FAILED_TEXT,
  type InviteRole,
  loadPendingInvitesOnServer,
  type PendingInvite,
  revokeInviteOnServer,
  type SendInviteResult,
  sendInviteOnServer,
} from './teamInvitesApi';

/** The invites that still wait for an answer, and what a super admin does about them. */
export function useTeamInvites() {
  const {value: invites, hasFailed, reload, change} = useLoadedOnFocus(loadPendingInvitesOnServer);
  const [isSending, setIsSending] = useState(false);
  const [revokingId, setRevokingId] = useState<string | null>(null);

  async function send(email: string, role: InviteRole): Promise<SendInviteResult> {
    setIsSending(true);
    const token = await findSessionToken();
    let result = token === null ? 'failed' : await sendInviteOnServer(token, email, role);
    // Also after a refusal, which may tell of an invite that isn't listed yet.
    const reloading = reload();
    // Without an answer it may have been sent all the same.
    if (result === 'failed' && isListed(await reloading, email, role)) result = 'sent';
    setIsSending(false);
    return result;
  }

  async function revoke(inviteId: string): Promise<boolean> {
    setRevokingId(inviteId);
    const isRevoked = await revokeAndCheck(inviteId);
    setRevokingId(null);
    return isRevoked;
  }

  async function revokeAndCheck(inviteId: string): Promise<boolean> {
    const token = await findSessionToken();
    const status = token === null ? null : await revokeInviteOnServer(token, inviteId);
    if (status === 200) {
      change(held => held.filter(({id}) => id !== inviteId));
      return true;
    }
    // One that ended meanwhile goes from the list, but its owner may have accepted it.
    const left = await reload();
    return status === NO_CONNECTION && left !== null && left.every(({id}) => id !== inviteId);
  }

  return {
    invites: invites ?? [],
    loadError: hasFailed ? INVITES_LOAD_FAILED_TEXT : '',
    isSending,
    revokingId,
    reload,
    send,
    revoke,
  };
}

const isListed = (invites: PendingInvite[] | null, email: string, role: InviteRole) =>
  invites?.some(invite => invite.email === email.trim().toLowerCase() && invite.role === role) ??
  false;
