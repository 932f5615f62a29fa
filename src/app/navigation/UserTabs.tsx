import {type BottomTabBarProps, createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {House, type LucideIcon, Map as MapIcon, Search, Sparkles, User} from 'lucide-react-native';
import {AccountPage} from '../../account/screens/AccountPage';
import {AssistantScreen} from '../../assistant/AssistantScreen';
import {HomeScreen} from '../../emergency/home/HomeScreen';
import type {UserStackParams, UserTabsParams} from '../../routes';
import {SearchScreen} from '../../search/SearchScreen';
import {CapsuleTabBar} from '../../ui/tab-bar/CapsuleTabBar';
import {TAB_OPTIONS} from './tabOptions';

const Tab = createBottomTabNavigator<UserTabsParams>();

const USER_TAB_ICONS: Record<keyof UserTabsParams, LucideIcon> = {
  Home: House,
  MapTab: MapIcon,
  AI: Sparkles,
  Search,
  User,
};

/** The five tabs of the student app. A tab that was opened stays as the user left it. */
export function UserTabs() {
  const navigation = useNavigation<NativeStackNavigationProp<UserStackParams, 'Tabs'>>();

  const handleMapTabPress = (event: {preventDefault: () => void}) => {
    event.preventDefault();
    navigation.navigate('Map');
  };

  return (
    <Tab.Navigator
      tabBar={props => <BrookTabBar {...props} />}
      screenOptions={TAB_OPTIONS}
      detachInactiveScreens={false}
    >
      <Tab.Screen name="Home" component={HomeScreen} />
      <Tab.Screen
        name="MapTab"
        component={MapTabPlaceholder}
        listeners={{tabPress: handleMapTabPress}}
      />
      <Tab.Screen name="AI" component={AssistantScreen} />
      <Tab.Screen name="Search" component={SearchScreen} />
      <Tab.Screen name="User" component={AccountPage} />
    </Tab.Navigator>
  );
}

const BrookTabBar = (props: BottomTabBarProps) => (
  <CapsuleTabBar {...props} icons={USER_TAB_ICONS} />
);

/** Never seen: the map covers the tab bar, so it opens as a screen of the stack. */
const MapTabPlaceholder = () => null;
