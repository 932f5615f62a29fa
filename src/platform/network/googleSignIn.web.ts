import {simulatedPhone} from '../sensors/simulatedPhone';
import type {GoogleSignIn} from './googleSignIn.types';

// Google signs nobody in to a page on somebody's own machine. The browser asks for an address in
// its place and makes an unsigned ID token, which only the local backend accepts.
export const googleSignIn: GoogleSignIn = {
  async signIn() {
    const account = simulatedPhone.googleAccount ?? askForAccount();
    if (typeof account === 'string') return {kind: account};
    return {kind: 'token', idToken: unsignedIdToken(account), email: account.email};
  },
  signOut: async () => {},
};

function askForAccount() {
  const email = window.prompt('Simulated Google sign-in. E-mail address of the account:')?.trim();
  return email ? {email, name: email.split('@')[0]} : 'cancelled';
}

function unsignedIdToken({email, name}: {email: string; name: string}) {
  const identity = {sub: `google-${email}`, email, name, email_verified: true};
  return `${base64Url({alg: 'none'})}.${base64Url(identity)}.`;
}

const base64Url = (value: object) =>
  btoa(String.fromCharCode(...new TextEncoder().encode(JSON.stringify(value))))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replaceAll('=', '');
