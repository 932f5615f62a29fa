import {z} from 'zod';
import {type Answer, endpoint, ok, Refusal} from '../endpoint';
import type {State} from '../state';
import {
  type AccountRecord,
  addAccount,
  endOtherSessions,
  endSession,
  findAccountByEmail,
  openSession,
} from './accountState';
import type {CodePurpose} from './codes';
import {type GoogleIdentity, readIdToken} from './googleIdentity';
import {hashPassword, isPasswordRight} from './passwords';

export const email = z
  .string()
  .trim()
  .toLowerCase()
  .max(254)
  .regex(/^\S+@\S+$/);
const code = z.string().regex(/^\d{6}$/);
const displayName = z.string().trim().min(1).max(100);
const typedPassword = z.string().min(1).max(200);
const newPassword = z
  .string()
  .min(8)
  .max(200)
  .regex(/[A-Za-z]/)
  .regex(/\d/);

export const accountEndpoints = [
  endpoint(
    'POST /auth/register',
    'anyone',
    z.object({email, password: newPassword, displayName}),
    async ({state, body}) => {
      const passwordHash = await hashPassword(body.password);
      const known = findAccountByEmail(state.accounts, body.email);
      if (known?.isEmailVerified) throw new Refusal(409, 'account-exists');
      if (known) Object.assign(known, {passwordHash, displayName: body.displayName});
      else {
        const {email, displayName} = body;
        addAccount(state.accounts, {email, displayName, passwordHash});
      }
      mailCode(state, 'verify-email', body.email);
      return ACCEPTED;
    },
  ),

  endpoint(
    'POST /auth/login',
    'anyone',
    z.object({email, password: typedPassword}),
    async ({state, body}) => {
      const {wrongPasswords} = state.accounts;
      wrongPasswords.refuseWhenSpent(body.email);
      const account = findAccountByEmail(state.accounts, body.email);
      if (!(await isPasswordRight(body.password, account?.passwordHash ?? null)) || !account) {
        wrongPasswords.count(body.email);
        throw new Refusal(401, 'wrong-email-or-password');
      }
      wrongPasswords.forget(body.email);
      return signInOrAskForCode(state, account);
    },
  ),

  endpoint('POST /auth/google', 'anyone', z.object({idToken: z.string()}), ({state, body}) => {
    const identity = readIdToken(body.idToken);
    return signInOrAskForCode(state, accountOfGoogle(state, identity));
  }),

  endpoint('POST /auth/verify-email', 'anyone', z.object({email, code}), async ({state, body}) => {
    state.accounts.codes.spend('verify-email', body.email, body.code);
    const account = findAccountByEmail(state.accounts, body.email);
    if (!account) throw new Refusal(400, 'wrong-code');
    account.isEmailVerified = true;
    return signIn(state, account);
  }),

  endpoint('POST /auth/resend-code', 'anyone', z.object({email}), ({state, body}) => {
    const account = findAccountByEmail(state.accounts, body.email);
    if (account && !account.isEmailVerified) mailCode(state, 'verify-email', body.email);
    return ACCEPTED;
  }),

  // Answers alike for every address, so that nobody can ask who has an account.
  endpoint('POST /auth/forgot', 'anyone', z.object({email}), ({state, body}) => {
    const account = findAccountByEmail(state.accounts, body.email);
    if (account) mailCode(state, 'reset-password', body.email);
    return ACCEPTED;
  }),

  endpoint('POST /auth/check-reset-code', 'anyone', z.object({email, code}), ({state, body}) => {
    state.accounts.codes.check('reset-password', body.email, body.code);
    return ok();
  }),

  endpoint(
    'POST /auth/reset',
    'anyone',
    z.object({email, code, password: newPassword}),
    async ({state, body}) => {
      const passwordHash = await hashPassword(body.password);
      const isSentAgain = state.accounts.codes.spend('reset-password', body.email, body.code);
      const account = findAccountByEmail(state.accounts, body.email);
      if (!account) throw new Refusal(400, 'wrong-code');
      if (isSentAgain) await refuseOtherPassword(account, body.password);
      // The code came by mail, so it proves the address too.
      Object.assign(account, {passwordHash, isEmailVerified: true});
      state.accounts.wrongPasswords.forget(body.email);
      endOtherSessions(state.accounts, account.id);
      return signIn(state, account);
    },
  ),

  endpoint('GET /auth/me', 'signed-in', null, ({caller}) => ok({user: userOf(caller.account)})),

  endpoint('POST /auth/logout', 'signed-in', null, ({caller}) => {
    endSession(caller.session, 'sign-out');
    return ok();
  }),

  endpoint('POST /auth/password-code', 'signed-in', z.object({}), ({state, caller}) => {
    mailCode(state, 'change-password', caller.account.email);
    return ACCEPTED;
  }),

  endpoint(
    'POST /auth/check-password-code',
    'signed-in',
    z.object({code}),
    ({state, caller, body}) => {
      state.accounts.codes.check('change-password', caller.account.email, body.code);
      return ok();
    },
  ),

  endpoint(
    'POST /auth/change-password',
    'signed-in',
    z.object({code, newPassword}),
    async ({state, caller, body}) => {
      const {account, session} = caller;
      const passwordHash = await hashPassword(body.newPassword);
      const isSentAgain = state.accounts.codes.spend('change-password', account.email, body.code);
      if (isSentAgain) await refuseOtherPassword(account, body.newPassword);
      account.passwordHash = passwordHash;
      endOtherSessions(state.accounts, account.id, session);
      return ok();
    },
  ),

  endpoint('PATCH /users/me', 'signed-in', z.object({displayName}), ({caller, body}) => {
    caller.account.displayName = body.displayName;
    return ok({user: userOf(caller.account)});
  }),

  endpoint(
    'POST /users/me/push-token',
    'signed-in',
    z.object({token: z.string().min(1).max(4096)}),
    ({state, caller, body}) => {
      // A token is one phone, which belongs to whoever signed in there last.
      for (const session of state.accounts.sessions.values()) session.pushTokens.delete(body.token);
      caller.session.pushTokens.add(body.token);
      return ok();
    },
  ),

  endpoint(
    'DELETE /users/me/push-token',
    'signed-in',
    z.object({token: z.string()}),
    ({caller, body}) => {
      caller.session.pushTokens.delete(body.token);
      return ok();
    },
  ),
];

const ACCEPTED: Answer = {status: 202, body: {}};

/** A code sets one password. The same request sent again finds it set. */
async function refuseOtherPassword({passwordHash}: AccountRecord, password: string) {
  if (!(await isPasswordRight(password, passwordHash))) throw new Refusal(400, 'wrong-code');
}

/** What the app learns about an account. */
export function userOf({id, displayName, email, role, passwordHash}: AccountRecord) {
  return {id, displayName, email, role, hasPassword: passwordHash !== null};
}

function signInOrAskForCode(state: State, account: AccountRecord): Answer {
  if (account.isEmailVerified) return signIn(state, account);
  mailCode(state, 'verify-email', account.email);
  throw new Refusal(403, 'email-not-verified');
}

function signIn(state: State, account: AccountRecord): Answer {
  const {token} = openSession(state.accounts, state.clock, account.id);
  return ok({token, user: userOf(account)});
}

const CODE_ABOUT: Record<CodePurpose, string> = {
  'verify-email': 'confirming this address',
  'reset-password': 'resetting the password',
  'change-password': 'changing the password',
};

function mailCode(state: State, purpose: CodePurpose, to: string) {
  const code = state.accounts.codes.issue(purpose, to);
  if (code !== null) state.mailbox.send({to, about: CODE_ABOUT[purpose], code});
}

function accountOfGoogle(state: State, identity: GoogleIdentity): AccountRecord {
  const {sub, email, email_verified: isEmailVerified, name} = identity;
  const linked = [...state.accounts.byId.values()].find(account => account.googleId === sub);
  if (linked) return linked;

  const known = findAccountByEmail(state.accounts, email);
  if (!known) {
    const displayName = name.trim() || email.split('@')[0];
    return addAccount(state.accounts, {email, displayName, googleId: sub, isEmailVerified});
  }
  if (known.googleId !== null) throw new Refusal(409, 'email-taken');
  // Without proof of the address, the code sent to it decides first.
  if (!isEmailVerified) {
    if (known.isEmailVerified) throw new Refusal(401, 'google-sign-in-failed');
    return known;
  }
  // Whoever registered an address without confirming it may not be its owner, so that password
  // must not open the account that Google vouches for.
  if (!known.isEmailVerified) Object.assign(known, {passwordHash: null, isEmailVerified: true});
  known.googleId = sub;
  return known;
}
