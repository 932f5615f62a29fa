import {type RouteProp, useRoute} from '@react-navigation/native';
import {ScrollView, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {AdminStackParams} from '../../routes';
import {adminScreenStyles, SCREEN_PADDING} from '../../staff/kit/adminScreenStyles';
import {DIVIDER} from '../../ui/divider';
import {enterAnimation} from '../../ui/enterAnimation';
import {savedScanLog} from '../scanning/scanLog';
import {attemptDetail, attemptTitle, batchSummary, batchTitle} from '../scanning/scanLogTexts';
import {scanLogStyles as styles} from './scanLogStyles';

/** One survey batch, scan by scan. */
export function ScanLogBatch() {
  const {batchId} = useRoute<RouteProp<AdminStackParams, 'ScanLogBatch'>>().params;
  const {bottom} = useSafeAreaInsets();
  const batch = savedScanLog().find(({id}) => id === batchId);
  if (!batch) {
    return (
      <View style={[adminScreenStyles.screen, adminScreenStyles.content]}>
        <Text style={[styles.detail, styles.centred]}>This batch is no longer in the log.</Text>
      </View>
    );
  }
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={adminScreenStyles.screen}
      contentContainerStyle={[adminScreenStyles.content, {paddingBottom: SCREEN_PADDING + bottom}]}
    >
      <Animated.View entering={enterAnimation(1)} style={adminScreenStyles.card}>
        <View style={styles.batch}>
          <Text accessibilityRole="header" style={styles.title}>
            {batchTitle(batch)}
          </Text>
          <Text style={styles.detail}>{batchSummary(batch)}</Text>
          <Text style={styles.detail}>
            {batch.deviceModel}, Android {batch.androidVersion}
          </Text>
        </View>
      </Animated.View>
      <Animated.View entering={enterAnimation(2)} style={adminScreenStyles.card}>
        {batch.attempts.map((attempt, index) => (
          <View
            accessible
            key={attempt.attemptNumber}
            style={[adminScreenStyles.trashRow, index > 0 && DIVIDER]}
          >
            <View style={styles.texts}>
              <Text style={styles.title}>{attemptTitle(attempt)}</Text>
              <Text style={styles.detail}>{attemptDetail(attempt)}</Text>
            </View>
          </View>
        ))}
      </Animated.View>
    </ScrollView>
  );
}
