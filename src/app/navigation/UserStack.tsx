import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {AccessibilitySettings} from '../../account/screens/AccessibilitySettings';
import {ChangeNameScreen} from '../../account/screens/ChangeNameScreen';
import {ChangePasswordScreen} from '../../account/screens/ChangePasswordScreen';
import {useShouldReduceMotion} from '../../base/preferences';
import {alertEvents} from '../../emergency/alerts/alertHistory';
import {alertTitle} from '../../emergency/alerts/alertTexts';
import {EmergencyConsentScreen} from '../../emergency/consent/EmergencyConsentScreen';
import {UrgencyScreen} from '../../emergency/hold/UrgencyScreen';
import {EmergencyHeaderClock, EmergencyModeScreen} from '../../emergency/mode/EmergencyModeScreen';
import {AlertHistoryScreen} from '../../emergency/timeline/AlertHistoryScreen';
import {AlertTimelineScreen} from '../../emergency/timeline/AlertTimelineScreen';
import {OfflineMapManagement} from '../../map/offline/OfflineMapManagement';
import type {UserStackParams} from '../../routes';
import {EmergencyScreen} from './EmergencyScreen';
import {RespondersQuestion} from './RespondersQuestion';
import {StaffInvite} from './StaffInvite';
import {StudentMap, useMapPreload} from './StudentMap';
import {PUSH_ANIMATION, STACK_OPTIONS} from './stackOptions';
import {UserTabs} from './UserTabs';

const Stack = createNativeStackNavigator<UserStackParams>();

/** The student app. Its tabs lie at the bottom; every other screen covers them. */
export function UserStack() {
  const animation = useShouldReduceMotion() ? 'none' : PUSH_ANIMATION;
  useMapPreload();
  return (
    <>
      <Stack.Navigator screenOptions={STACK_OPTIONS}>
        <Stack.Screen name="Tabs" component={UserTabs} />
        {/* There is one map: a request of a screen above it brings it back. */}
        <Stack.Screen name="Map" component={StudentMap} getId={() => 'map'} options={{animation}} />

        <Stack.Group screenOptions={{presentation: 'fullScreenModal'}}>
          <Stack.Screen name="Emergency" component={EmergencyScreen} />
          <Stack.Screen name="EmergencyUrgency" component={UrgencyScreen} />
        </Stack.Group>

        <Stack.Group screenOptions={{headerShown: true, animation}}>
          <Stack.Screen
            name="EmergencyConsent"
            component={EmergencyConsentScreen}
            options={{title: 'Emergency alert consent'}}
          />
          <Stack.Screen
            name="EmergencyMode"
            component={EmergencyModeScreen}
            options={{title: 'Emergency mode', headerRight: () => <EmergencyHeaderClock />}}
          />
          <Stack.Screen
            name="AlertHistory"
            component={AlertHistoryScreen}
            options={{title: 'Alert history'}}
          />
          <Stack.Screen
            name="AlertTimeline"
            component={AlertTimelineScreen}
            options={({route}) => ({title: alertTitle(alertEvents(), route.params.alertId)})}
          />
          <Stack.Screen
            name="OfflineMapManagement"
            component={OfflineMapManagement}
            options={{title: 'Offline Maps'}}
          />
          <Stack.Screen
            name="AccessibilitySettings"
            component={AccessibilitySettings}
            options={{title: 'Accessibility'}}
          />
          <Stack.Screen
            name="ChangePassword"
            component={ChangePasswordScreen}
            options={{title: 'Change Password'}}
          />
          <Stack.Screen
            name="ChangeName"
            component={ChangeNameScreen}
            options={{title: 'Change Name'}}
          />
        </Stack.Group>
      </Stack.Navigator>
      <RespondersQuestion />
      <StaffInvite />
    </>
  );
}
