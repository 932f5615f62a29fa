import {useEffect, useState} from 'react';
import {useAuth} from '../../../account/AuthProvider';
import {fetchCurrentAccount} from '../../../account/accountApi';
import type {AccountRole} from '../../../account/roles';
import {EMPTY_CODE} from '../../../account/sign-in/codeEntry';
import {useSecondsUntilResend} from '../../../account/sign-in/resendCooldown';
import {findSessionToken} from '../../../base/findSessionToken';
import {toast} from '../../../platform/system/toast';
import {
  ACCEPT_FAILED_TEXT,
  type AcceptResult,
  acceptInviteOnServer,
  DECLINE_FAILED_TEXT,
  declineInviteOnServer,
  type Invite,
  loadMyInvite,
  OPEN_CONSOLE_FAILED_TEXT,
  resendInviteOnServer,
  resendToastText,
  wrongCodeText,
} from './myInviteApi';

export type InviteStage = 'code' | 'accepted' | 'cancelled' | 'ended';

type Flow = {
  /** Null: nothing is shown. */
  invite: Invite | null;
  stage: InviteStage;
  code: readonly string[];
  errorText: string;
  acceptedRole: AccountRole | null;
  /** What runs right now; one thing at a time. */
  running: 'accept' | 'decline' | 'resend' | 'open-console' | null;
};

const NO_INVITE: Flow = {
  invite: null,
  stage: 'code',
  code: EMPTY_CODE,
  errorText: '',
  acceptedRole: null,
  running: null,
};

/** The invite of who is signed in, from the code in their mail to the staff console. */
export function useMyInvite() {
  const {accountId, startSession} = useAuth();
  const [flow, setFlow] = useState(NO_INVITE);
  const [lastSentAt, setLastSentAt] = useState<number | null>(null);
  const resendSecondsLeft = useSecondsUntilResend(lastSentAt);
  const {invite, stage, code, running, errorText} = flow;

  const change = (changes: Partial<Flow>) => setFlow(before => ({...before, ...changes}));

  useEffect(() => {
    let isCurrent = true;
    setFlow(NO_INVITE);
    if (accountId === null) return;
    findInvite().then(found => {
      if (isCurrent) setFlow({...NO_INVITE, invite: found});
    });
    return () => {
      isCurrent = false;
    };
  }, [accountId]);

  async function accept() {
    if (!invite || running) return;
    change({errorText: '', running: 'accept'});
    const result = await acceptAndCheck(invite, code.join(''));
    change({running: null, ...changesAfter(result)});
  }

  async function decline() {
    if (!invite || running) return;
    change({errorText: '', running: 'decline'});
    const token = await findSessionToken();
    const isDeclined = token !== null && (await declineInviteOnServer(token, invite.id));
    if (isDeclined) setFlow(NO_INVITE);
    else change({errorText: DECLINE_FAILED_TEXT, running: null});
  }

  async function resend() {
    if (!invite || running || resendSecondsLeft > 0) return;
    change({running: 'resend'});
    const token = await findSessionToken();
    const result = token === null ? 'failed' : await resendInviteOnServer(token, invite.id);
    toast.short(resendToastText(result));
    if (result === 'sent' || result === 'too-fast') setLastSentAt(Date.now());
    change({
      running: null,
      ...(result === 'sent' && {code: EMPTY_CODE, errorText: ''}),
      ...(result === 'ended' && {stage: 'ended'}),
    });
  }

  async function openConsole() {
    change({errorText: '', running: 'open-console'});
    try {
      const token = await findSessionToken();
      const account = token === null ? 'signed-out' : await fetchCurrentAccount(token);
      if (token === null || typeof account === 'string') throw new Error('No account');
      // Opens the console, which takes this screen away.
      await startSession(token, account);
      setFlow(NO_INVITE);
    } catch {
      change({errorText: OPEN_CONSOLE_FAILED_TEXT, running: null});
    }
  }

  return {
    ...flow,
    resendSecondsLeft,
    /** An accepted invite leads to the console, unless the console can't be reached. */
    canLeave:
      (running === null || running === 'resend') && (stage !== 'accepted' || errorText !== ''),
    setCode: (typed: readonly string[]) => change({code: typed, errorText: ''}),
    accept,
    decline,
    resend,
    openConsole,
    /** An invite that still waits is found again when the student app next opens. */
    close: () => setFlow(NO_INVITE),
  };
}

async function findInvite(): Promise<Invite | null> {
  const token = await findSessionToken();
  return token === null ? null : loadMyInvite(token);
}

/**
 * When the answer gets lost, the role may be there all the same. The invite is then used up, also
 * for the same request, which browsers and phones send again by themselves.
 */
async function acceptAndCheck(invite: Invite, code: string): Promise<AcceptResult> {
  const token = await findSessionToken();
  if (token === null) return {kind: 'failed'};
  const result = await acceptInviteOnServer(token, invite.id, code);
  if (result.kind !== 'failed' && result.kind !== 'ended') return result;
  const account = await fetchCurrentAccount(token);
  const hasRole = typeof account !== 'string' && account.role === invite.role;
  return hasRole ? {kind: 'accepted', role: invite.role} : result;
}

function changesAfter(result: AcceptResult): Partial<Flow> {
  switch (result.kind) {
    case 'accepted':
      return {stage: 'accepted', acceptedRole: result.role};
    case 'wrong-code':
      return {code: EMPTY_CODE, errorText: wrongCodeText(result.triesLeft)};
    case 'failed':
      return {errorText: ACCEPT_FAILED_TEXT};
    default:
      return {stage: result.kind};
  }
}
