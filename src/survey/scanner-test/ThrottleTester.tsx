import {useEffect, useRef} from 'react';
import {ActivityIndicator, FlatList, StyleSheet, Text, View} from 'react-native';
import {useStore} from 'zustand';
import {FONT_FAMILY} from '../../ui/typography';
import {ScanHeader, scannerStyles as styles} from './ScanHeader';
import {createThrottleTest, type ThrottleLogEntry, throttleStatus} from './throttleTest';

/** One for the whole app: a run that is left ends only with its last scan. */
const throttleTest = createThrottleTest();

/** Shows how the system rations scans. */
export function ThrottleTester() {
  const state = useStore(throttleTest.store);
  const list = useRef<FlatList<ThrottleLogEntry>>(null);
  useEffect(() => throttleTest.leave, []);
  return (
    <>
      <ScanHeader
        label={state.isRunning ? 'THROTTLE TEST IN PROGRESS...' : 'START THROTTLE TEST'}
        isBusy={state.isRunning}
        detail={throttleStatus(state)}
        onPress={throttleTest.start}
      />
      <FlatList
        ref={list}
        data={state.log}
        keyExtractor={({id}) => id}
        renderItem={({item}) => <Entry entry={item} />}
        // `scrollToEnd` reckons with the list as it was before its newest card.
        onContentSizeChange={(_, height) =>
          list.current?.scrollToOffset({offset: height, animated: true})
        }
        ListEmptyComponent={
          state.isRunning ? null : (
            <Text style={styles.empty}>
              Ensure Wi-Fi scan throttling is ON in Developer Options, then start.
            </Text>
          )
        }
        ListFooterComponent={state.isRunning ? <ActivityIndicator size="small" /> : null}
        contentContainerStyle={styles.list}
      />
    </>
  );
}

const Entry = ({entry}: {entry: ThrottleLogEntry}) => {
  const color = entry.isFresh ? FRESH_COLOR : THROTTLED_COLOR;
  return (
    <View accessible style={[styles.card, look.entry, {borderLeftColor: color}]}>
      <View style={look.line}>
        <Text style={styles.name}>
          SCAN #{entry.scanNumber} (+{entry.elapsedSeconds}s)
        </Text>
        <Text style={[look.badge, {backgroundColor: color}]}>
          {entry.isFresh ? 'FRESH' : 'THROTTLED'}
        </Text>
      </View>
      <Text style={styles.detail}>{entry.message}</Text>
      <View style={look.line}>
        <Text style={styles.detail}>APs: {entry.apCount}</Text>
        <Text style={styles.detail}>OS ts: {entry.osTimestamp || 'N/A'}</Text>
      </View>
    </View>
  );
};

// Dark enough for the white text of a badge.
const FRESH_COLOR = '#1E7B34';
const THROTTLED_COLOR = '#C62828';

const look = StyleSheet.create({
  entry: {gap: 6, borderLeftWidth: 4},
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  badge: {
    fontFamily: FONT_FAMILY,
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 12,
    fontWeight: '700',
    color: '#FFFFFF',
  },
});
