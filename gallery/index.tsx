import {AppRegistry, LogBox, StyleSheet, Text, View} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {ReducedMotionConfig, ReduceMotion} from 'react-native-reanimated';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {useShouldReduceMotion} from '../src/base/preferences';
import {loadFonts} from '../src/ui/fonts';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../src/ui/typography';
import {SCENES} from './scenes';

// The whole kit at a glance: every scene in a phone-sized frame of its own, so that sheets and
// dialogs can be open side by side. `?scene=NAME` shows one of them alone.

const PHONE = {width: 412, height: 892};
const names = Object.keys(SCENES);
const chosenName = new URLSearchParams(location.search).get('scene');

LogBox.ignoreLogs(['Reduced motion setting is overwritten']);
loadFonts();
Object.assign(window, {sceneNames: names});
AppRegistry.registerComponent('Gallery', () => (chosenName ? Scene : Overview));
AppRegistry.runApplication('Gallery', {rootTag: document.getElementById('root')});

function Overview() {
  return (
    <View style={styles.overview}>
      {names.map(name => (
        <View key={name} style={styles.frame}>
          <Text accessibilityRole="header" style={styles.name}>
            {name}
          </Text>
          <iframe
            title={name}
            src={`?scene=${name}`}
            loading="lazy"
            {...PHONE}
            style={{border: 0}}
          />
        </View>
      ))}
    </View>
  );
}

function Scene() {
  const isMotionReduced = useShouldReduceMotion();
  const Chosen = SCENES[chosenName!];
  return (
    <GestureHandlerRootView style={styles.scene}>
      <SafeAreaProvider>
        <ReducedMotionConfig mode={isMotionReduced ? ReduceMotion.Always : ReduceMotion.Never} />
        <Chosen />
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  overview: {flexDirection: 'row', flexWrap: 'wrap', gap: 32, padding: 32},
  frame: {gap: 8, boxShadow: '0px 0px 12px rgba(0, 0, 0, 0.2)'},
  name: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, fontWeight: '600', padding: 8},
  scene: {flex: 1},
});
