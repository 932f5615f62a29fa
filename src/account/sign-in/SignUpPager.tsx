import {type ReactNode, useEffect, useState} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {useShouldReduceMotion} from '../../base/preferences';
import {setOutOfReach} from './outOfReach';
import {pagerOffset, type SignUpStep} from './signUpSteps';

export const PAGE_SLIDE_DURATION = 300;

type SignUpPagerProps = {step: SignUpStep; namePage: ReactNode; accountPage: ReactNode};

/** Two pages side by side, of which the step's own shows. */
export function SignUpPager({step, namePage, accountPage}: SignUpPagerProps) {
  const [width, setWidth] = useState(0);
  const offset = useSharedValue(0);
  const shouldReduceMotion = useShouldReduceMotion();

  useEffect(() => {
    const target = pagerOffset(step, width);
    offset.set(shouldReduceMotion ? target : withTiming(target, {duration: PAGE_SLIDE_DURATION}));
  }, [step, width, shouldReduceMotion, offset]);

  const rowStyle = useAnimatedStyle(() => ({transform: [{translateX: offset.get()}]}));

  return (
    <View style={styles.box} onLayout={event => setWidth(event.nativeEvent.layout.width)}>
      <Animated.View style={[styles.row, rowStyle]}>
        <Page isShown={step === 'name'}>{namePage}</Page>
        <Page isShown={step === 'account'}>{accountPage}</Page>
      </Animated.View>
    </View>
  );
}

/** A page out of sight takes no height, and screen readers and the tab key pass it over. */
function Page({isShown, children}: {isShown: boolean; children: ReactNode}) {
  return (
    <View
      ref={view => setOutOfReach(view, !isShown)}
      aria-hidden={!isShown}
      style={[styles.page, !isShown && styles.hiddenPage]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // Browsers scroll a hidden overflow to a focused field, which would leave the page askew.
  box: {overflow: Platform.OS === 'web' ? ('clip' as 'hidden') : 'hidden'},
  row: {flexDirection: 'row', alignItems: 'flex-start', width: '200%'},
  page: {width: '50%'},
  hiddenPage: {height: 0, pointerEvents: 'none'},
});
