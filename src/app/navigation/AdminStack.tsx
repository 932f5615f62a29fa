import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {Activity} from 'lucide-react-native';
import {useAuth} from '../../account/AuthProvider';
import {ChangeNameScreen} from '../../account/screens/ChangeNameScreen';
import {ChangePasswordScreen} from '../../account/screens/ChangePasswordScreen';
import {OfflineMapManagement} from '../../map/offline/OfflineMapManagement';
import type {AdminStackParams} from '../../routes';
import {useAlertPolling} from '../../staff/alerts/data/alertPolling';
import {AlertDetail} from '../../staff/alerts/detail/AlertDetail';
import {FloorAlerts} from '../../staff/alerts/floor/FloorAlerts';
import {AutoClose} from '../../staff/console/auto-close/AutoClose';
import {FloorPlanDetail} from '../../staff/console/floor-plans/FloorPlanDetail';
import {floorPlanTitle} from '../../staff/console/floor-plans/floorPlans';
import {ManageMaps} from '../../staff/console/floor-plans/ManageMaps';
import {MapHistoryScreen} from '../../staff/console/map-history/MapHistoryScreen';
import {Team} from '../../staff/console/team/Team';
import {HeaderCircleButton} from '../../staff/kit/HeaderCircleButton';
import {DeadZoneReports} from '../../survey/dead-zones/DeadZoneReports';
import {RadioMaps} from '../../survey/radio-maps/RadioMaps';
import {ScanLog} from '../../survey/scan-log/ScanLog';
import {ScanLogBatch} from '../../survey/scan-log/ScanLogBatch';
import {ScannerTestScreen} from '../../survey/scanner-test/ScannerTestScreen';
import {WalkRecorder} from '../../survey/walk-recorder/WalkRecorder';
import {AdminTabs} from './AdminTabs';
import {PUSH_ANIMATION, STACK_OPTIONS} from './stackOptions';
import {PositioningTest, WifiSurvey} from './staffMapScreens';

const Stack = createNativeStackNavigator<AdminStackParams>();

/** The staff console. Its tabs lie at the bottom; every other screen covers them. */
export function AdminStack() {
  const {accountRole, confirmAccount} = useAuth();
  useAlertPolling(accountRole, confirmAccount);
  return (
    <Stack.Navigator screenOptions={{...STACK_OPTIONS, animation: PUSH_ANIMATION}}>
      <Stack.Screen name="Tabs" component={AdminTabs} />
      {/* Draws its own back button. */}
      <Stack.Screen name="FloorAlerts" component={FloorAlerts} />

      <Stack.Group screenOptions={{headerShown: true}}>
        <Stack.Screen
          name="WifiSurvey"
          component={WifiSurvey}
          options={({navigation}) => ({
            title: 'Wi-Fi Survey',
            headerRight: () => (
              <HeaderCircleButton
                icon={Activity}
                label="Scanner test"
                onPress={() => navigation.navigate('ScannerTest')}
              />
            ),
          })}
        />
        <Stack.Screen
          name="ScannerTest"
          component={ScannerTestScreen}
          options={{title: 'Scanner test'}}
        />
        <Stack.Screen
          name="PositioningTest"
          component={PositioningTest}
          options={{title: 'Positioning test'}}
        />
        <Stack.Screen name="ScanLog" component={ScanLog} options={{title: 'Scan log'}} />
        <Stack.Screen
          name="ScanLogBatch"
          component={ScanLogBatch}
          options={{title: 'Scan batch'}}
        />
        <Stack.Screen
          name="WalkRecorder"
          component={WalkRecorder}
          options={{title: 'Walk recorder'}}
        />
        <Stack.Screen name="RadioMaps" component={RadioMaps} options={{title: 'Radio maps'}} />
        <Stack.Screen
          name="DeadZoneReports"
          component={DeadZoneReports}
          options={{title: 'Dead zone reports'}}
        />
        <Stack.Screen
          name="OfflineMapManagement"
          component={OfflineMapManagement}
          options={{title: 'Offline Maps'}}
        />
        <Stack.Screen
          name="AlertDetail"
          component={AlertDetail}
          options={{title: 'Alert'}}
          // A message about another alert opens a screen of its own. Some write ids in capitals.
          getId={({params}) => params.alertId.toLowerCase()}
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
        <Stack.Screen
          name="AutoClose"
          component={AutoClose}
          options={{title: 'Auto-close alerts'}}
        />
        <Stack.Screen name="Team" component={Team} options={{title: 'Team'}} />
        <Stack.Screen
          name="MapHistory"
          component={MapHistoryScreen}
          options={{title: 'Map history'}}
        />
        <Stack.Screen name="ManageMaps" component={ManageMaps} options={{title: 'Import maps'}} />
        <Stack.Screen
          name="FloorPlanDetail"
          component={FloorPlanDetail}
          options={({route}) => ({title: floorPlanTitle(route.params.floorId)})}
        />
      </Stack.Group>
    </Stack.Navigator>
  );
}
