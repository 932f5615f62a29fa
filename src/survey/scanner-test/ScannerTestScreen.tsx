import {useState} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import {SURFACE, WHITE} from '../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../ui/typography';
import {BaseScanner} from './BaseScanner';
import {Telemetry} from './Telemetry';
import {ThrottleTester} from './ThrottleTester';

const TABS = {
  'Base Scanner': BaseScanner,
  'Throttle Test': ThrottleTester,
};
type TabName = keyof typeof TABS;

/** Tries out the phone's scanner and motion sensors by themselves. */
export function ScannerTestScreen() {
  const [shownTab, setShownTab] = useState<TabName>('Base Scanner');
  const Content = TABS[shownTab];
  return (
    <View style={look.screen}>
      <Text style={look.caption}>A second scanner, to confirm what the survey tool hears.</Text>
      <View accessibilityRole="tablist" style={look.tabs}>
        {(Object.keys(TABS) as TabName[]).map(name => (
          <Pressable
            key={name}
            accessibilityRole="tab"
            aria-selected={name === shownTab}
            onPress={() => {
              tapFeedback();
              setShownTab(name);
            }}
            style={[look.tab, name === shownTab && look.shownTab]}
          >
            <Text style={[look.tabName, name === shownTab && look.shownTabName]}>{name}</Text>
          </Pressable>
        ))}
      </View>
      <Telemetry />
      <View style={look.content}>
        <Content />
      </View>
    </View>
  );
}

const BLUE = '#0066CC';

const look = StyleSheet.create({
  screen: {flex: 1, backgroundColor: SURFACE},
  caption: {
    paddingBottom: 8,
    paddingHorizontal: 16,
    backgroundColor: WHITE,
    fontFamily: FONT_FAMILY,
    fontSize: 13,
    color: SECONDARY_TEXT_COLOR,
  },
  tabs: {flexDirection: 'row', backgroundColor: WHITE},
  tab: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: 'transparent',
    outlineOffset: -3,
  },
  shownTab: {borderBottomColor: BLUE},
  tabName: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: SECONDARY_TEXT_COLOR,
  },
  shownTabName: {color: BLUE},
  content: {flex: 1},
});
