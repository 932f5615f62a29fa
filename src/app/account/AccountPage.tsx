import type {BottomTabNavigationProp} from '@react-navigation/bottom-tabs';
import {type CompositeNavigationProp, useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useEffect, useState} from 'react';
import {ScrollView, StyleSheet, Text} from 'react-native';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {enterAnimation} from '../../ui/enterAnimation';
import {FONT_FAMILY, FONT_SIZE_TITLE} from '../../ui/typography';
import type {UserStackParams, UserTabsParams} from '../navigation/routes';
import {AccountSettings} from './AccountSettings';
import {HeadProfile} from './HeadProfile';
import {PrivacySettings} from './PrivacySettings';

export type AccountNavigation = CompositeNavigationProp<
  BottomTabNavigationProp<UserTabsParams, 'User'>,
  NativeStackNavigationProp<UserStackParams>
>;

/** The student app's menu. */
export function AccountPage() {
  const insets = useSafeAreaInsets();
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
    <ScrollView
      style={styles.screen}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[
        styles.content,
        {
          paddingTop: insets.top,
          paddingBottom: insets.bottom + TAB_BAR_SPACE,
          paddingLeft: insets.left + 16,
          paddingRight: insets.right + 16,
        },
      ]}
    >
      <Text accessibilityRole="header" style={styles.title}>
        Menu
      </Text>
      <HeadProfile />
      <Animated.View key={`privacy-${replayCount}`} entering={enterAnimation(0)}>
        <PrivacySettings />
      </Animated.View>
      <Animated.View key={`account-${replayCount}`} entering={enterAnimation(1)}>
        <AccountSettings />
      </Animated.View>
    </ScrollView>
  );
}

/** Keeps the last row clear of the floating tab bar. */
const TAB_BAR_SPACE = 130;

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  content: {gap: 12},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
