import {Folder, House, Map as MapIcon, Search, Sparkles, User} from 'lucide-react-native';
import {type ComponentProps, useState} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import * as colorTokens from '../src/ui/colorTokens';
import {ChoiceRow, SliderRow} from '../src/ui/rows/SettingRows';
import {ScreenHeader} from '../src/ui/ScreenHeader';
import {CapsuleTabBar} from '../src/ui/tab-bar/CapsuleTabBar';
import * as typography from '../src/ui/typography';

export const Tokens = () => (
  <View style={styles.page}>
    {Object.entries(colorTokens).map(([name, color]) => (
      <View key={name} style={styles.token}>
        <View style={[styles.swatch, {backgroundColor: color}]} />
        <Text style={styles.text}>{name}</Text>
      </View>
    ))}
    {Object.entries(typography)
      .filter(([name]) => name.startsWith('FONT_SIZE'))
      .map(([name, size]) => (
        <Text key={name} style={[styles.text, {fontSize: Number(size), fontWeight: '700'}]}>
          {name}
        </Text>
      ))}
    {(['400', '600', '700'] as const).map(fontWeight => (
      <Text key={fontWeight} style={[styles.text, {fontWeight}]}>
        Weight {fontWeight}: the lift is 12 m ahead
      </Text>
    ))}
  </View>
);

type HeaderProps = ComponentProps<typeof ScreenHeader>;

const header = (title: string, hasBack: boolean, hasRight = false) => {
  const props = {
    navigation: {goBack: () => {}},
    route: {key: title, name: title},
    options: {headerRight: hasRight ? () => <Folder color="#111111" /> : undefined},
    back: hasBack ? {title: 'Tabs', href: undefined} : undefined,
  };
  return <ScreenHeader {...(props as unknown as HeaderProps)} />;
};

export const Headers = () => (
  <View style={[styles.page, {paddingHorizontal: 0}]}>
    {header('Accessibility', true)}
    {header('Accessibility', false)}
    {header('Emergency mode', true, true)}
    {header('A title that is much too long for the pill of one line', true, true)}
  </View>
);

const ICONS = {Home: House, MapTab: MapIcon, AI: Sparkles, Search, User};
const ROUTES = Object.keys(ICONS).map(name => ({key: name, name}));

export function Tabs() {
  const [index, setIndex] = useState(0);
  const props = {
    state: {routes: ROUTES, index},
    navigation: {
      emit: () => ({defaultPrevented: false}),
      navigate: (name: string) => setIndex(ROUTES.findIndex(route => route.name === name)),
    },
  } as unknown as ComponentProps<typeof CapsuleTabBar>;
  return (
    <View style={styles.page}>
      <CapsuleTabBar {...props} icons={ICONS} badges={{Search: 3, User: 120}} />
    </View>
  );
}

export function Rows() {
  const [size, setSize] = useState(3.25);
  const [style, setStyle] = useState('dot');
  const [side, setSide] = useState('left');
  return (
    <View style={styles.page}>
      <SliderRow
        label="Dot size"
        value={size}
        unit=" m"
        minimum={0}
        maximum={10}
        step={0.25}
        onCommit={setSize}
      />
      <SliderRow
        label="Weakest signal"
        value={-85}
        unit=" dBm"
        minimum={-95}
        maximum={-60}
        step={1}
        isDisabled
        onCommit={() => {}}
      />
      <ChoiceRow
        label="Dot style"
        choices={['dot', 'ring', 'arrow', 'none'].map(value => ({value, label: value}))}
        selectedValue={style}
        onSelect={setStyle}
        onInfoPress={() => {}}
      />
      <ChoiceRow
        label="Side"
        choices={[
          {value: 'left', label: 'Left'},
          {value: 'right', label: 'Right'},
        ]}
        selectedValue={side}
        onSelect={setSide}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, gap: 10, padding: 16, backgroundColor: colorTokens.WHITE},
  token: {flexDirection: 'row', alignItems: 'center', gap: 12},
  swatch: {width: 44, height: 28, borderRadius: 8, borderWidth: 1, borderColor: '#00000024'},
  text: {fontFamily: typography.FONT_FAMILY, color: colorTokens.TEXT_PRIMARY},
});
