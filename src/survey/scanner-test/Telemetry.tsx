import {useEffect, useState} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {motionSensors} from '../../platform/sensors/motionSensors';
import type {AxisReading} from '../../platform/sensors/motionSensors.types';
import {scannerStyles as styles} from './ScanHeader';

const INTERVAL_MILLISECONDS = 100;

/** What the phone feels, as it feels it. */
export function Telemetry() {
  const [acceleration, setAcceleration] = useState<AxisReading | null>(null);
  const [field, setField] = useState<AxisReading | null>(null);
  useEffect(() => subscribeToSensors(setAcceleration, setField), []);
  return (
    <View style={look.panel}>
      <Text style={styles.name}>Hardware Telemetry (10Hz)</Text>
      <Text style={styles.monospaced}>Accel: {axesText(acceleration)}</Text>
      <Text style={styles.monospaced}>Mag: {axesText(field)}</Text>
    </View>
  );
}

function subscribeToSensors(
  onAcceleration: (acceleration: AxisReading) => void,
  onMagneticField: (field: AxisReading) => void,
): () => void {
  const stopWatches = [
    motionSensors.watchAcceleration(INTERVAL_MILLISECONDS, onAcceleration),
    motionSensors.watchMagneticField(INTERVAL_MILLISECONDS, onMagneticField),
  ];
  return () => {
    for (const stop of stopWatches) stop();
  };
}

const axesText = (reading: AxisReading | null) =>
  reading
    ? [reading.x, reading.y, reading.z].map(value => value.toFixed(2)).join(', ')
    : 'Loading...';

const look = StyleSheet.create({
  panel: {gap: 4, paddingVertical: 12, paddingHorizontal: 16},
});
