import {type BottomTabBarProps, createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {
  Bell,
  LayoutDashboard,
  type LucideIcon,
  Map as MapIcon,
  User,
  Wrench,
} from 'lucide-react-native';
import {useStore} from 'zustand';
import {StaffAccountPage} from '../../account/screens/StaffAccountPage';
import type {AdminTabsParams} from '../../routes';
import {adminAlertStore} from '../../staff/alerts/data/adminAlertStore';
import {activeAlerts} from '../../staff/alerts/data/alertData';
import {Alerts} from '../../staff/alerts/tab/Alerts';
import {CapsuleTabBar} from '../../ui/tab-bar/CapsuleTabBar';
import {LaterScreen} from './LaterScreen';
import {StaffMap} from './staffMapScreens';
import {TAB_OPTIONS} from './tabOptions';

const Tab = createBottomTabNavigator<AdminTabsParams>();

const ADMIN_TAB_ICONS: Record<keyof AdminTabsParams, LucideIcon> = {
  Dashboard: LayoutDashboard,
  Alerts: Bell,
  Map: MapIcon,
  Tools: Wrench,
  Account: User,
};

/** The five tabs of the staff console. */
export const AdminTabs = () => (
  <Tab.Navigator tabBar={props => <AdminTabBar {...props} />} screenOptions={TAB_OPTIONS}>
    <Tab.Screen name="Dashboard" component={LaterScreen} />
    <Tab.Screen name="Alerts" component={Alerts} />
    <Tab.Screen name="Map" component={StaffMap} />
    <Tab.Screen name="Tools" component={LaterScreen} />
    <Tab.Screen name="Account" component={StaffAccountPage} />
  </Tab.Navigator>
);

function AdminTabBar(props: BottomTabBarProps) {
  const openAlerts = useStore(adminAlertStore, ({live}) => activeAlerts(live).length);
  return <CapsuleTabBar {...props} icons={ADMIN_TAB_ICONS} badges={{Alerts: openAlerts}} />;
}
