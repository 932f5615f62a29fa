import {useState} from 'react';
import {NO_CONNECTION} from '../../../base/apiRequest';
import {findSessionToken} from '../../../base/findSessionToken';
import {useLoadedOnFocus} from '../../kit/useLoaded';
import {
  INVITES_LOAD_FAILED_TEXT,
  type InviteRole,
  loadPendingInvitesOnServer,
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
    const result = token === null ? 'failed' : await sendInviteOnServer(token, email, role);
    setIsSending(false);
    // Also after a refusal or a lost answer: the invite may be there all the same.
    reload();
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
    if (status === 200) change(held => held.filter(({id}) => id !== inviteId));
    if (status !== NO_CONNECTION) return status === 200;
    const left = await reload();
    return left?.every(({id}) => id !== inviteId) ?? false;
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
