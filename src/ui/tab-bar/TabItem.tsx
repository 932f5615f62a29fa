import type {LucideIcon} from 'lucide-react-native';
import {useEffect, useRef} from 'react';
import {Animated, Platform, Pressable, StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, DARK_CONTROL} from '../colorTokens';
import {EMERGENCY_COLOR, ON_EMERGENCY_COLOR} from '../emergencyColors';
import {FONT_FAMILY} from '../typography';
import {badgeText, tabAccessibilityLabel} from './tabBadge';

const UNFOCUSED_SCALE = 0.85;

/** How a screen reader knows the tab that shows. Browsers know no selected buttons, only current ones. */
const SHOWN_TAB = Platform.OS === 'web' ? {'aria-current': 'page'} : {'aria-selected': true};

type Props = {
  routeName: string;
  icon: LucideIcon;
  isFocused: boolean;
  badgeCount: number;
  onPress: () => void;
};

export function TabItem({routeName, icon: Icon, isFocused, badgeCount, onPress}: Props) {
  const targetScale = isFocused ? 1 : UNFOCUSED_SCALE;
  const scale = useRef(new Animated.Value(targetScale)).current;
  const badge = badgeText(badgeCount);

  useEffect(() => {
    Animated.spring(scale, {
      toValue: targetScale,
      friction: 6,
      tension: 100,
      useNativeDriver: Platform.OS !== 'web',
    }).start();
  }, [scale, targetScale]);

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={tabAccessibilityLabel(routeName, badgeCount)}
      {...(isFocused && SHOWN_TAB)}
      onPress={onPress}
      style={({pressed}) => [styles.tab, pressed && styles.pressed]}
    >
      <Animated.View style={[styles.iconArea, isFocused && styles.focused, {transform: [{scale}]}]}>
        <View>
          <Icon
            size={22}
            color={isFocused ? BRAND_YELLOW : '#9A9A9A'}
            strokeWidth={isFocused ? 2.25 : 2}
          />
          {badge !== null && (
            <View style={styles.badge}>
              <Text maxFontSizeMultiplier={1.3} style={styles.badgeText}>
                {badge}
              </Text>
            </View>
          )}
        </View>
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tab: {flexGrow: 1, flexBasis: 0},
  pressed: {opacity: 0.7},
  iconArea: {height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 999},
  focused: {backgroundColor: DARK_CONTROL},
  badge: {
    position: 'absolute',
    top: -7,
    right: -12,
    minWidth: 18,
    minHeight: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 999,
    backgroundColor: EMERGENCY_COLOR,
  },
  badgeText: {
    fontFamily: FONT_FAMILY,
    fontSize: 11,
    fontWeight: '700',
    color: ON_EMERGENCY_COLOR,
  },
});
