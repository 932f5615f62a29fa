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
import type {AdminTabsParams} from '../../routes';
import {adminAlertStore} from '../../staff/alerts/data/adminAlertStore';
import {activeAlerts} from '../../staff/alerts/data/alertData';
import {Alerts} from '../../staff/alerts/tab/Alerts';
import {Dashboard} from '../../staff/console/dashboard/Dashboard';
import {Account} from '../../staff/console/menu/Account';
import {Tools} from '../../staff/console/menu/Tools';
import {usePushNotifications} from '../../staff/console/push/usePushNotifications';
import {CapsuleTabBar} from '../../ui/tab-bar/CapsuleTabBar';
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
export function AdminTabs() {
  usePushNotifications();
  return (
    <Tab.Navigator tabBar={props => <AdminTabBar {...props} />} screenOptions={TAB_OPTIONS}>
      <Tab.Screen name="Dashboard" component={Dashboard} />
      <Tab.Screen name="Alerts" component={Alerts} />
      <Tab.Screen name="Map" component={StaffMap} />
      <Tab.Screen name="Tools" component={Tools} />
      <Tab.Screen name="Account" component={Account} />
    </Tab.Navigator>
  );
}

function AdminTabBar(props: BottomTabBarProps) {
  const openAlerts = useStore(adminAlertStore, ({live}) => activeAlerts(live).length);
  return <CapsuleTabBar {...props} icons={ADMIN_TAB_ICONS} badges={{Alerts: openAlerts}} />;
}
