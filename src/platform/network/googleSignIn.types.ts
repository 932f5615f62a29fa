export type GoogleSignInOutcome =
  | {kind: 'token'; idToken: string; email: string}
  | {kind: 'cancelled'}
  | {kind: 'no-play-services'}
  | {kind: 'failed'};

/** The phone's own choice of a Google account. */
export type GoogleSignIn = {
  /** Never rejects. */
  signIn(webClientId: string): Promise<GoogleSignInOutcome>;
  signOut(webClientId: string): Promise<void>;
};
