/*
 * Draws a progress bar whose fill is as wide as the percentage and stops at the full track: 42.4
 * fills 42.4% and is announced as 42. The track's hidden overflow gives the fill its rounded ends.
 */
import {StyleSheet, View} from 'react-native';
import {BRAND_YELLOW, SURFACE} from '../../ui/colorTokens';

/** How far the download is, from 0 to 100. */
export const DownloadTrack = ({percentage}: {percentage: number}) => (
  <View
    role="progressbar"
    aria-label="Offline map download"
    aria-valuemin={0}
    aria-valuemax={100}
    aria-valuenow={Math.round(percentage)}
    style={styles.track}
  >
    <View style={[styles.fill, {width: `${Math.min(100, percentage)}%`}]} />
  </View>
);

const styles = StyleSheet.create({
  track: {
    width: '100%',
    height: 8,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: SURFACE,
  },
  fill: {height: '100%', backgroundColor: BRAND_YELLOW},
});
