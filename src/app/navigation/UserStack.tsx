import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {AccessibilitySettings} from '../account/AccessibilitySettings';
import {ChangeNameScreen} from '../account/ChangeNameScreen';
import {ChangePasswordScreen} from '../account/ChangePasswordScreen';
import {OfflineMapManagement} from '../offline-map/OfflineMapManagement';
import {useShouldReduceMotion} from '../preferences';
import {LaterScreen} from './LaterScreen';
import type {UserStackParams} from './routes';
import {PUSH_ANIMATION, STACK_OPTIONS} from './stackOptions';
import {UserTabs} from './UserTabs';

const Stack = createNativeStackNavigator<UserStackParams>();

/** The student app. Its tabs lie at the bottom; every other screen covers them. */
export function UserStack() {
  const animation = useShouldReduceMotion() ? 'none' : PUSH_ANIMATION;
  return (
    <Stack.Navigator screenOptions={STACK_OPTIONS}>
      <Stack.Screen name="Tabs" component={UserTabs} />
      <Stack.Screen name="Map" component={LaterScreen} options={{animation}} />

      <Stack.Group screenOptions={{presentation: 'fullScreenModal'}}>
        <Stack.Screen name="Emergency" component={LaterScreen} />
        <Stack.Screen name="EmergencyUrgency" component={LaterScreen} />
      </Stack.Group>

      <Stack.Group screenOptions={{headerShown: true, animation}}>
        <Stack.Screen
          name="EmergencyConsent"
          component={LaterScreen}
          options={{title: 'Emergency alert consent'}}
        />
        <Stack.Screen
          name="EmergencyMode"
          component={LaterScreen}
          options={{title: 'Emergency mode'}}
        />
        <Stack.Screen
          name="AlertHistory"
          component={LaterScreen}
          options={{title: 'Alert history'}}
        />
        <Stack.Screen name="AlertTimeline" component={LaterScreen} options={{title: 'Alert'}} />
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
  );
}
