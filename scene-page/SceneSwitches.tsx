import {Pressable, StyleSheet, Text, View} from 'react-native';
import {FLOORS} from '../src/building/floors';
import {FONT_FAMILY, FONT_SIZE_CAPTION} from '../src/ui/typography';
import type {SceneSettings} from './sceneSettings';

type SceneSwitchesProps = {
  settings: SceneSettings;
  onChange: (next: Partial<SceneSettings>) => void;
};

const FLAGS = {
  is3D: '3D',
  isTilted: 'Tilted',
  areNamesFlat: 'Flat names',
  isOtherFloorsHidden: 'This floor only',
  isGraphShown: 'Graph',
  isUserShown: 'User',
  isHaloShown: 'Halo',
  isRouteShown: 'Route',
  isRouteFollowed: 'Follow',
  isEvacuating: 'Evacuate',
  isAlternativeShown: 'Alternative',
  isCampusFocused: 'Focus',
  isCampusFaded: 'Fade',
  areExitsShown: 'Exits',
} as const;

export function SceneSwitches({settings, onChange}: SceneSwitchesProps) {
  const flags = Object.keys(FLAGS) as (keyof typeof FLAGS)[];
  return (
    <View style={styles.panel}>
      <View style={styles.row}>
        {FLOORS.map(({level}) => (
          <Switch
            key={level}
            label={String(level)}
            isOn={level === settings.level}
            onPress={() => onChange({level})}
          />
        ))}
      </View>
      <View style={styles.row}>
        {flags.map(name => (
          <Switch
            key={name}
            label={FLAGS[name]}
            isOn={settings[name]}
            onPress={() => onChange({[name]: !settings[name]})}
          />
        ))}
      </View>
    </View>
  );
}

function Switch({label, isOn, onPress}: {label: string; isOn: boolean; onPress: () => void}) {
  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={label}
      accessibilityState={{checked: isOn}}
      onPress={onPress}
      style={[styles.switch, isOn && styles.on]}
    >
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  panel: {position: 'absolute', left: 8, right: 8, bottom: 8, gap: 6},
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: 6},
  switch: {
    minWidth: 44,
    minHeight: 44,
    paddingHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: '#FFFFFFE0',
  },
  on: {backgroundColor: '#FFC633'},
  label: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_CAPTION, color: '#111111'},
});
