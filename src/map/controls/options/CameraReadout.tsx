import {Text, View} from 'react-native';
import {styles} from './debugOverlayStyles';

export type CameraDebugInfo = {
  longitude: number;
  latitude: number;
  zoom: number;
  pitch: number;
  heading: number;
};

export function CameraReadout({cameraDebugInfo}: {cameraDebugInfo: CameraDebugInfo}) {
  const {longitude, latitude, zoom, pitch, heading} = cameraDebugInfo;
  const lines = [
    `lng ${longitude.toFixed(6)}`,
    `lat ${latitude.toFixed(6)}`,
    `zoom ${zoom.toFixed(2)}`,
    `pitch ${pitch.toFixed(1)}`,
    `heading ${heading.toFixed(1)}`,
  ];
  return (
    <View pointerEvents="none" style={styles.readout}>
      <Text style={styles.readoutText}>{lines.join('\n')}</Text>
    </View>
  );
}
