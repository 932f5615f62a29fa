import type {GoogleSignIn, GoogleSignInOutcome} from './googleSignIn.types';

type Library = typeof import('@react-native-google-signin/google-signin');

let loading: Promise<Library> | undefined;

export const googleSignIn: GoogleSignIn = {
  async signIn(webClientId) {
    try {
      const library = await loadGoogleSignIn(webClientId);
      return await chooseAccount(library);
    } catch {
      return {kind: 'failed'};
    }
  },
  async signOut(webClientId) {
    try {
      const {GoogleSignin} = await loadGoogleSignIn(webClientId);
      await GoogleSignin.signOut();
    } catch {
      // Nobody was signed in with Google, or it will ask again anyway.
    }
  },
};

// Most starts of the app never touch Google, so its library waits for the first use.
function loadGoogleSignIn(webClientId: string) {
  loading ??= import('@react-native-google-signin/google-signin').then(library => {
    library.GoogleSignin.configure({webClientId});
    return library;
  });
  loading.catch(() => {
    loading = undefined;
  });
  return loading;
}

async function chooseAccount({
  GoogleSignin,
  isErrorWithCode,
  statusCodes,
}: Library): Promise<GoogleSignInOutcome> {
  try {
    await GoogleSignin.hasPlayServices({showPlayServicesUpdateDialog: true});
    const response = await GoogleSignin.signIn();
    if (response.type !== 'success') return {kind: 'cancelled'};
    const {idToken, user} = response.data;
    return idToken ? {kind: 'token', idToken, email: user.email} : {kind: 'failed'};
  } catch (error) {
    const code = isErrorWithCode(error) ? error.code : undefined;
    if (code === statusCodes.IN_PROGRESS) return {kind: 'cancelled'};
    if (code === statusCodes.PLAY_SERVICES_NOT_AVAILABLE) return {kind: 'no-play-services'};
    return {kind: 'failed'};
  }
}
