import type {BottomTabNavigationProp} from '@react-navigation/bottom-tabs';
import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {useAuth} from '../../../account/AuthProvider';
import type {AdminTabsParams} from '../../../routes';
import {enterAnimation} from '../../../ui/enterAnimation';
import {LoadingCover} from '../../../ui/LoadingCover';
import {useAdminAlertData} from '../../alerts/data/useAdminAlertData';
import {useAlertLoading} from '../../alerts/data/useAlertLoading';
import {LiveAlertsNote} from '../../alerts/list/LiveAlertsNote';
import {getLiveAlertStats} from '../../alerts/rules/alertGroups';
import {showsSignedOutAlertBanner} from '../../alerts/rules/signedOutAlerts';
import {SignedOutAlertBanner} from '../../alerts/SignedOutAlertBanner';
import {AdminScreen} from '../../kit/AdminScreen';
import {LoadError} from '../../kit/LoadError';
import {SectionTitle} from '../../kit/SectionTitle';
import {useNow} from '../../kit/useNow';
import {
  changeLabel,
  type DashboardRange,
  floorCounts,
  formatAccuracy,
  formatDuration,
  siteWeekday,
  sundayFirstBuckets,
} from './dashboardStats';
import {FloorBars} from './FloorBars';
import {HistoryCard} from './HistoryCard';
import {LiveTiles} from './LiveTiles';
import {StatRows} from './StatRows';
import {dashboardView, useDashboardStats} from './useDashboardStats';

const DASHBOARD_LOAD_ERROR_TEXT = "Couldn't load the dashboard";
const CONTENT_GAP = 14;

/** What is open right now, and how a range of time went. */
export function Dashboard() {
  const navigation = useNavigation<BottomTabNavigationProp<AdminTabsParams, 'Dashboard'>>();
  const {accountRole} = useAuth();
  const [selectedRange, setSelectedRange] = useState<DashboardRange>('Week');
  const {stats, arrivedAt, loadState, retry} = useDashboardStats(selectedRange, accountRole);
  const {isOverlayShown, isErrorShown, isContentShown} = dashboardView(loadState);
  const alertData = useAdminAlertData();
  const loading = useAlertLoading(useNow());
  const {isSignedOutFlood, isMock, recentSignedOutAlertCount} = alertData;
  const openAlerts = () => navigation.navigate('Alerts');

  return (
    <View style={styles.screen}>
      <AdminScreen title="Dashboard" contentGap={CONTENT_GAP}>
        {isErrorShown && (
          <View style={styles.error}>
            <LoadError
              text={DASHBOARD_LOAD_ERROR_TEXT}
              onRetry={retry}
              retryFrameStyle={styles.retry}
            />
          </View>
        )}
        {isContentShown && (
          <>
            {loading.state !== 'loading' && <LiveAlertsNote loading={loading} />}
            {showsSignedOutAlertBanner(isSignedOutFlood, isMock) && (
              <Animated.View entering={enterAnimation(1)}>
                <SignedOutAlertBanner count={recentSignedOutAlertCount} onPress={openAlerts} />
              </Animated.View>
            )}
            <Animated.View entering={enterAnimation(2)}>
              <LiveTiles stats={loading.state === 'loaded' ? getLiveAlertStats(alertData) : null} />
            </Animated.View>
            <Animated.View entering={enterAnimation(3)}>
              <HistoryCard
                selectedRange={selectedRange}
                onSelectRange={setSelectedRange}
                buckets={
                  selectedRange === 'Week'
                    ? sundayFirstBuckets(stats.buckets, siteWeekday(arrivedAt))
                    : stats.buckets
                }
                totalCount={stats.totalCount}
                changeLabel={changeLabel(stats, selectedRange)}
              />
            </Animated.View>
            <Animated.View entering={enterAnimation(4)} style={styles.section}>
              <SectionTitle title="Alerts by floor" actionLabel="View all" onAction={openAlerts} />
              <FloorBars floors={floorCounts(stats)} />
            </Animated.View>
            <Animated.View entering={enterAnimation(5)} style={styles.section}>
              <SectionTitle title="Response" />
              <StatRows
                rows={[
                  {
                    label: 'Median time to dispatch',
                    value: formatDuration(stats.medianSecondsToDispatch),
                  },
                  {
                    label: 'Median time to close',
                    value: formatDuration(stats.medianSecondsToClose),
                  },
                  {
                    label: 'Median alert accuracy',
                    value: formatAccuracy(stats.medianPositionAccuracy),
                  },
                ]}
              />
            </Animated.View>
          </>
        )}
      </AdminScreen>
      <LoadingCover isShown={isOverlayShown} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1},
  section: {gap: CONTENT_GAP},
  error: {marginTop: 80},
  retry: {alignSelf: 'stretch'},
});
