import {DefaultTheme, NavigationContainer} from '@react-navigation/native';
import {useCallback, useEffect, useState} from 'react';
import {useAuth} from '../../account/AuthProvider';
import {openedAppFor} from '../../account/roles';
import {resumeCampusPack} from '../../map/offline/campusPack';
import {OfflineSetupScreen} from '../../map/offline/OfflineSetupScreen';
import {isPackOffered} from '../../map/offline/packCheck';
import {WHITE} from '../../ui/colorTokens';
import {AuthStack} from './AuthStack';
import {StaffConsole} from './StaffConsole';
import {UserStack} from './UserStack';
import {useBrowserBack} from './useBrowserBack';
import {ViewSwitchLoading} from './ViewSwitchLoading';

const THEME = {...DefaultTheme, colors: {...DefaultTheme.colors, background: WHITE}};
const DOCUMENT_TITLE = {formatter: () => 'Brookvane'};

/** Decides what the whole screen shows: sign-in, the first download, or one of the two apps. */
export function RootNavigator() {
  const {role, viewAsStudent, isSwitchingView} = useAuth();
  const [packState, setPackState] = useState<'pending' | 'missing' | 'present'>('pending');

  const container = useBrowserBack();
  const openApp = useCallback(() => setPackState('present'), []);

  // Once a run: a skipped download is offered again at the next start, not at the next sign-in.
  useEffect(() => {
    isPackOffered().then(isOffered => setPackState(isOffered ? 'missing' : 'present'));
    // Tried again at the next start, or when the user asks for it.
    resumeCampusPack().catch(() => {});
  }, []);

  if (role === null) {
    return (
      <NavigationContainer
        key="sign-in"
        ref={container}
        theme={THEME}
        documentTitle={DOCUMENT_TITLE}
      >
        <AuthStack />
      </NavigationContainer>
    );
  }
  if (packState === 'pending') return null;
  if (packState === 'missing') return <OfflineSetupScreen onDone={openApp} />;

  const openedApp = openedAppFor(role, viewAsStudent);
  return (
    <>
      {/* The key throws the other app away with all its screens and their timers. */}
      <NavigationContainer
        key={openedApp}
        ref={container}
        theme={THEME}
        documentTitle={DOCUMENT_TITLE}
      >
        {openedApp === 'admin' ? <StaffConsole /> : <UserStack />}
      </NavigationContainer>
      {isSwitchingView && <ViewSwitchLoading />}
    </>
  );
}
