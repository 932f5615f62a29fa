import {useState} from 'react';
import {ActivityIndicator, FlatList, StyleSheet, Text, View} from 'react-native';
import {CacheManager} from '../../positioning/scans/CacheManager';
import {scan, type WifiReading} from '../../positioning/scans/wifiScan';
import {roughDistanceMetres} from '../signalLevels';
import {ScanHeader, scannerStyles as styles} from './ScanHeader';

/** Scans once at a tap, and lists everything that was heard. */
export function BaseScanner() {
  const [readings, setReadings] = useState(() => strongestFirst(CacheManager.getLastScan() ?? []));
  const [isScanning, setIsScanning] = useState(false);

  async function handleScan() {
    setIsScanning(true);
    setReadings(strongestFirst(await scan()));
    setIsScanning(false);
  }

  return (
    <>
      <ScanHeader
        label={isScanning ? 'SCANNING RADIO...' : 'SCAN WI-FI'}
        isBusy={isScanning}
        detail={`Found: ${readings.length} Access Points`}
        onPress={handleScan}
      />
      {isScanning ? (
        <ActivityIndicator size="large" />
      ) : (
        <FlatList
          data={readings}
          keyExtractor={({bssid}, index) => `${bssid} ${index}`}
          renderItem={({item}) => <Heard reading={item} />}
          ListEmptyComponent={
            <Text style={styles.empty}>No networks found. Ensure Location is ON.</Text>
          }
          contentContainerStyle={styles.list}
        />
      )}
    </>
  );
}

const strongestFirst = (readings: WifiReading[]) => [...readings].sort((a, b) => b.rssi - a.rssi);

const Heard = ({reading: {ssid, bssid, rssi}}: {reading: WifiReading}) => (
  <View accessible style={[styles.card, look.row]}>
    <View style={look.names}>
      <Text numberOfLines={1} style={styles.name}>
        {ssid || '[Hidden Network]'}
      </Text>
      <Text style={styles.monospaced}>{bssid}</Text>
    </View>
    <View style={look.signal}>
      <Text style={[styles.name, {color: levelColor(rssi)}]}>{rssi} dBm</Text>
      <Text style={styles.detail}>~ {roughDistanceMetres(rssi).toFixed(1)}m</Text>
    </View>
  </View>
);

function levelColor(rssi: number): string {
  if (rssi >= -60) return '#34C759';
  return rssi >= -75 ? '#FF9500' : '#FF3B30';
}

const look = StyleSheet.create({
  row: {flexDirection: 'row', gap: 12},
  names: {flex: 1, gap: 2},
  signal: {alignItems: 'flex-end', gap: 2},
});
