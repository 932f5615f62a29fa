import {useIsFocused, useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useState} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {UserStackParams} from '../../routes';
import {TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_TITLE, TITLE_LETTER_SPACING} from '../../ui/typography';
import {useEmergencyState} from '../alerts/emergencyStorage';
import {isInEmergencyMode} from '../emergencyRoute';
import {bannerClockText} from '../mode/emergencyClock';
import {useEmergencyClock} from '../mode/useEmergencyClock';
import {BuildingCard} from './BuildingCard';
import {EmergencyModeBanner} from './EmergencyModeBanner';
import {useEmergencyBannerAnimation} from './useEmergencyBannerAnimation';

/** The first tab: the way to help, the emergency that goes on, and the way to the map. */
export function HomeScreen() {
  const {top, left, right} = useSafeAreaInsets();
  const navigation = useNavigation<NativeStackNavigationProp<UserStackParams>>();
  const isInEmergency = useEmergencyState(isInEmergencyMode);
  const [isOn, setIsOn] = useState(isInEmergency);
  // The banner comes and goes before the user's eyes, not while another screen covers it.
  if (useIsFocused() && isOn !== isInEmergency) setIsOn(isInEmergency);
  const {isBannerMounted, bannerSpaceStyle, bannerPopStyle} = useEmergencyBannerAnimation(isOn);

  return (
    <View
      style={[
        styles.screen,
        {paddingTop: Math.max(top + 8, 16), paddingLeft: left + 16, paddingRight: right + 16},
      ]}
    >
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.greeting}>
          Where are you currently?{'\n'}
          <Text style={styles.name}>Vellorian!</Text>
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Open emergency egress"
          onPress={() => navigation.navigate('Emergency')}
          style={styles.alertTouchArea}
        >
          {({pressed}) => (
            <View style={[styles.alertButton, pressed && styles.pressed]}>
              <Text allowFontScaling={false} style={styles.alertText}>
                !
              </Text>
            </View>
          )}
        </Pressable>
      </View>
      <Animated.View style={bannerSpaceStyle}>
        {isBannerMounted && (
          <Animated.View style={bannerPopStyle}>
            <RunningBanner onPress={() => navigation.navigate('EmergencyMode')} />
          </Animated.View>
        )}
      </Animated.View>
      <BuildingCard onPress={() => navigation.navigate('Map')} />
    </View>
  );
}

/** Apart from the screen, so that only the banner draws again each second. */
function RunningBanner({onPress}: {onPress: () => void}) {
  const seconds = useEmergencyClock();
  return (
    <EmergencyModeBanner
      clockText={seconds === null ? null : bannerClockText(seconds)}
      onPress={onPress}
    />
  );
}

const ALERT_TOUCH_MARGIN = 14;

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginBottom: 16,
  },
  greeting: {
    flexShrink: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    letterSpacing: TITLE_LETTER_SPACING,
    color: TEXT_PRIMARY,
  },
  name: {fontWeight: '700', color: '#D4A017'},
  // Far larger than the button looks: whoever needs it may not aim well.
  alertTouchArea: {padding: ALERT_TOUCH_MARGIN, margin: -ALERT_TOUCH_MARGIN},
  alertButton: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: '#8B1E1E',
  },
  pressed: {opacity: 0.7},
  alertText: {fontFamily: FONT_FAMILY, fontSize: 20, fontWeight: '700', color: WHITE},
});
