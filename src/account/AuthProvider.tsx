import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useState,
} from 'react';
import {sessionGeneration} from '../base/session';
import {confirmSession, endSession, startSession} from './accountSession';
import type {UserAccount} from './roles';
import {readSavedAccount, type SavedAccount, saveAccount, saveViewAsStudent} from './savedAccount';
import {useViewSwitch} from './useViewSwitch';

export type AuthState = SavedAccount & {
  /** The view-switch overlay is up. */
  isSwitchingView: boolean;
  /** Completes a sign-in. Rejects when the phone can't store the token; then nothing has changed. */
  startSession(token: string, account: UserAccount): Promise<void>;
  /** Takes over a newer record of the signed-in account. */
  updateAccount(account: UserAccount): void;
  /** Checks the sign-in as at a start, when the backend has refused what should be allowed. */
  confirmAccount(): void;
  logout(): void;
  /** Lets staff see the student app (true), or brings them back to the console. */
  switchView(viewAsStudent: boolean): void;
};

const AuthContext = createContext<AuthState | null>(null);

export function useAuth(): AuthState {
  const auth = useContext(AuthContext);
  if (!auth) throw new Error('useAuth must be used within an AuthProvider');
  return auth;
}

type Props = {
  children: ReactNode;
  /** Resolves when a session that the backend has ended may end here too. */
  untilSessionMayEnd?: () => Promise<void>;
};

/** Shows who is signed in: as it was saved at first, then as the backend confirms it. */
export function AuthProvider({children, untilSessionMayEnd = atOnce}: Props) {
  const [session, setSession] = useState(savedSession);
  const showSaved = useCallback(() => setSession(savedSession()), []);
  const setView = useCallback(
    (viewAsStudent: boolean) => {
      saveViewAsStudent(viewAsStudent);
      showSaved();
    },
    [showSaved],
  );
  const {isSwitchingView, switchView, cancelSwitch} = useViewSwitch(setView);

  useEffect(() => {
    let isShown = true;
    confirmSession(() => isShown, untilSessionMayEnd).then(showSaved);
    return () => {
      isShown = false;
    };
  }, [showSaved, untilSessionMayEnd]);

  const confirmAccount = useCallback(() => {
    confirmSession(() => true, untilSessionMayEnd).then(showSaved);
  }, [showSaved, untilSessionMayEnd]);

  const auth = useMemo<AuthState>(
    () => ({
      ...session.account,
      isSwitchingView,
      startSession: (token, account) => startSession(token, account).finally(showSaved),
      // A screen keeps the function of the session in which it asked the backend, so an answer
      // that comes after the sign-out ends here.
      updateAccount(account) {
        if (session.generation !== sessionGeneration()) return;
        saveAccount(account);
        showSaved();
      },
      confirmAccount,
      logout() {
        cancelSwitch();
        endSession();
        showSaved();
      },
      switchView,
    }),
    [session, isSwitchingView, showSaved, confirmAccount, switchView, cancelSwitch],
  );

  return <AuthContext value={auth}>{children}</AuthContext>;
}

const atOnce = async () => {};

const savedSession = () => ({account: readSavedAccount(), generation: sessionGeneration()});
