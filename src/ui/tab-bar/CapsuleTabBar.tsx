import type {BottomTabBarProps} from '@react-navigation/bottom-tabs';
import {House, type LucideIcon} from 'lucide-react-native';
import {useEffect, useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import Animated, {
  FadeIn,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {tapFeedback, useShouldReduceMotion} from '../../base/preferences';
import {BRAND_YELLOW, DARK_CARD} from '../colorTokens';
import {TabItem} from './TabItem';
import {
  getTabBarBottom,
  TAB_BAR_HEIGHT,
  TAB_BAR_HORIZONTAL_MARGIN,
  TAB_BAR_MAX_WIDTH,
} from './tabBarGeometry';

export const TAB_BAR_COLLAPSED_COLOR = BRAND_YELLOW;
export const TAB_BAR_EXPANDED_COLOR = DARK_CARD;

const EXPAND_AFTER_MILLISECONDS = 250;
const EXPAND_SPRING = {damping: 20, stiffness: 180, mass: 0.9};

type Props = Pick<BottomTabBarProps, 'state' | 'navigation'> & {
  /** By route name. */
  icons: Record<string, LucideIcon>;
  /** Counts by route name. */
  badges?: Record<string, number>;
};

/** The floating tab bar of both apps. It opens from a yellow circle when the app comes up. */
export function CapsuleTabBar({state, navigation, icons, badges = {}}: Props) {
  const {bottom} = useSafeAreaInsets();
  const {isExpanded, pillStyle} = useOpening();

  const handlePress = (route: {key: string; name: string}, isFocused: boolean) => {
    tapFeedback();
    const event = navigation.emit({type: 'tabPress', target: route.key, canPreventDefault: true});
    if (isFocused || event.defaultPrevented) return;
    requestAnimationFrame(() => navigation.navigate(route.name));
  };

  return (
    <View style={[styles.bar, {bottom: getTabBarBottom(bottom)}]}>
      <Animated.View style={[styles.pill, isExpanded && styles.expanded, pillStyle]}>
        {isExpanded && (
          <Animated.View entering={FadeIn.delay(300).duration(120)} style={styles.tabs}>
            {state.routes.map((route, index) => (
              <TabItem
                key={route.key}
                routeName={route.name}
                icon={icons[route.name] ?? House}
                isFocused={index === state.index}
                badgeCount={badges[route.name] ?? 0}
                onPress={() => handlePress(route, index === state.index)}
              />
            ))}
          </Animated.View>
        )}
      </Animated.View>
    </View>
  );
}

/** From a yellow circle to the dark pill, once; with motion reduced it starts at the end. */
function useOpening() {
  const shouldReduceMotion = useShouldReduceMotion();
  const [isExpanded, setIsExpanded] = useState(shouldReduceMotion);
  const expansion = useSharedValue(shouldReduceMotion ? 1 : 0);
  const colorProgress = useSharedValue(shouldReduceMotion ? 1 : 0);
  const fullWidth = Math.min(
    useWindowDimensions().width - 2 * TAB_BAR_HORIZONTAL_MARGIN,
    TAB_BAR_MAX_WIDTH,
  );

  useEffect(() => {
    if (isExpanded) return;
    const timer = setTimeout(() => {
      setIsExpanded(true);
      expansion.set(withSpring(1, EXPAND_SPRING));
      colorProgress.set(withTiming(1, {duration: 250}));
    }, EXPAND_AFTER_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [isExpanded, expansion, colorProgress]);

  const pillStyle = useAnimatedStyle(() => ({
    width: TAB_BAR_HEIGHT + (fullWidth - TAB_BAR_HEIGHT) * expansion.get(),
    backgroundColor: interpolateColor(
      colorProgress.get(),
      [0, 1],
      [TAB_BAR_COLLAPSED_COLOR, TAB_BAR_EXPANDED_COLOR],
    ),
  }));

  return {isExpanded, pillStyle};
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    marginHorizontal: TAB_BAR_HORIZONTAL_MARGIN,
    pointerEvents: 'box-none',
  },
  pill: {height: TAB_BAR_HEIGHT, padding: 4, borderRadius: 999},
  expanded: {boxShadow: '0px 6px 20px rgba(0, 0, 0, 0.22)'},
  tabs: {flexDirection: 'row', gap: 2},
});
