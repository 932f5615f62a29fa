import {StatusBar} from 'expo-status-bar';
import {LogBox, StyleSheet, Text, View} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {ReducedMotionConfig, ReduceMotion} from 'react-native-reanimated';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {AuthProvider} from '../account/AuthProvider';
import {CONFIGURATION_PROBLEM} from '../base/config';
import {useShouldReduceMotion} from '../base/preferences';
import {untilEmergencyIsOver} from '../emergency/openEmergency';
import {TouchShield} from '../ui/sheets/touchShield';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../ui/typography';
import {RootNavigator} from './navigation/RootNavigator';

// The user's own motion setting takes the place of the phone's; the library warns whenever it does.
LogBox.ignoreLogs(['Reduced motion setting is overwritten']);

export function App() {
  const isMotionReduced = useShouldReduceMotion();

  if (CONFIGURATION_PROBLEM) return <StartRefused reason={CONFIGURATION_PROBLEM} />;

  return (
    <GestureHandlerRootView style={styles.screen}>
      <SafeAreaProvider>
        <ReducedMotionConfig mode={isMotionReduced ? ReduceMotion.Always : ReduceMotion.Never} />
        <StatusBar style="dark" />
        <AuthProvider untilSessionMayEnd={untilEmergencyIsOver}>
          <RootNavigator />
        </AuthProvider>
        <TouchShield />
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

/** Meets whoever built the app, never its users. */
function StartRefused({reason}: {reason: string}) {
  return (
    <View style={[styles.screen, styles.refusal]}>
      <Text style={styles.reason}>{reason}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1},
  refusal: {justifyContent: 'center', padding: 24},
  reason: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY},
});
