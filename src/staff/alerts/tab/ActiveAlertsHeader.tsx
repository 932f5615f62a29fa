import {StyleSheet} from 'react-native';
import Animated from 'react-native-reanimated';
import type {AlertRange} from '../../../routes';
import {enterAnimation} from '../../../ui/enterAnimation';
import type {AlertData} from '../data/alertData';
import type {AlertLoading} from '../data/alertLoading';
import {AlertRangeMenu} from '../list/AlertRangeMenu';
import {LiveAlertsNote} from '../list/LiveAlertsNote';
import type {LiveAlertStats} from '../rules/alertGroups';
import {showsSignedOutAlertBanner} from '../rules/signedOutAlerts';
import {SignedOutAlertBanner} from '../SignedOutAlertBanner';
import {AlertSummaryCard} from './AlertSummaryCard';

type Props = {
  data: AlertData;
  stats: LiveAlertStats;
  loading: AlertLoading;
  range: AlertRange;
  onPickRange: (range: AlertRange) => void;
};

/** What holds for the whole building, and the choice of what is listed below. */
export const ActiveAlertsHeader = ({data, stats, loading, range, onPickRange}: Props) => (
  <>
    <LiveAlertsNote loading={loading} />
    {showsSignedOutAlertBanner(data.isSignedOutFlood, data.isMock) && (
      <Animated.View entering={enterAnimation(2)}>
        <SignedOutAlertBanner count={data.recentSignedOutAlertCount} />
      </Animated.View>
    )}
    <Animated.View entering={enterAnimation(2)}>
      <AlertSummaryCard {...stats} />
    </Animated.View>
    <Animated.View entering={enterAnimation(2)} style={styles.raised}>
      <AlertRangeMenu range={range} onPick={onPickRange} />
    </Animated.View>
  </>
);

const styles = StyleSheet.create({raised: {zIndex: 1}});
