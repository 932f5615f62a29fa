import type {BottomTabNavigationProp} from '@react-navigation/bottom-tabs';
import {type CompositeNavigationProp, useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useEffect, useState} from 'react';
import Animated from 'react-native-reanimated';
import type {UserStackParams, UserTabsParams} from '../../routes';
import {enterAnimation} from '../../ui/enterAnimation';
import {AccountSettings} from './AccountSettings';
import {MenuPage} from './MenuPage';
import {PrivacySettings} from './PrivacySettings';

type AccountNavigation = CompositeNavigationProp<
  BottomTabNavigationProp<UserTabsParams, 'User'>,
  NativeStackNavigationProp<UserStackParams>
>;

/** The student app's menu. */
export function AccountPage() {
  const navigation = useNavigation<AccountNavigation>();
  const [replayCount, setReplayCount] = useState(0);

  // The tab stays alive behind the others, so its sections are made anew to enter again.
  useEffect(
    () =>
      navigation.addListener('tabPress', () => {
        if (!navigation.isFocused()) setReplayCount(count => count + 1);
      }),
    [navigation],
  );

  return (
    <MenuPage>
      <Animated.View key={`privacy-${replayCount}`} entering={enterAnimation(0)}>
        <PrivacySettings />
      </Animated.View>
      <Animated.View key={`account-${replayCount}`} entering={enterAnimation(1)}>
        <AccountSettings />
      </Animated.View>
    </MenuPage>
  );
}
