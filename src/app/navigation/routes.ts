// What each route is opened with. Every stack has its own list.

/** Which one-time code is asked for, and so what a correct one leads to. */
export type CodePurpose = 'verify-email' | 'reset-password';

export type AuthStackParams = {
  Login: undefined;
  Register: undefined;
  Forgot: undefined;
  Reset: {email: string; code: string};
  OTP: {email: string; purpose: CodePurpose};
};
