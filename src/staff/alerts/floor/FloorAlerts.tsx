import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
import Animated from 'react-native-reanimated';
import {useAuth} from '../../../account/AuthProvider';
import type {AdminStackParams} from '../../../routes';
import {enterAnimation} from '../../../ui/enterAnimation';
import {TitleBar} from '../../../ui/TitleBar';
import {AdminList} from '../../kit/AdminList';
import {useNow} from '../../kit/useNow';
import {assignedAlertCounts, teamForFloor} from '../data/alertData';
import {useAdminAlertData} from '../data/useAdminAlertData';
import {useAlertLoading} from '../data/useAlertLoading';
import {AlertRangeMenu} from '../list/AlertRangeMenu';
import {AlertsNotLoaded} from '../list/AlertsNotLoaded';
import {EmptyNote} from '../list/EmptyNote';
import {LiveAlertsNote} from '../list/LiveAlertsNote';
import {useOpenAlert} from '../list/useOpenAlert';
import {canAssignFloors} from '../rules/alertPermissions';
import {alertRangeEmptyTitle, isInRange} from '../rules/alertRanges';
import {type FloorAlertFilter, getFloorAlertRows, getFloorFilterCounts} from '../rules/alertRows';
import {AssignResponderSheet} from '../teams/AssignResponderSheet';
import {FloorTeamSheet} from '../teams/FloorTeamSheet';
import {useFloorTeamPicker} from '../teams/useTeamPickers';
import {FloorFilterChips} from './FloorFilterChips';
import {FloorResponderCard} from './FloorResponderCard';
import {floorAlertBlocks} from './floorAlertBlocks';
import {floorSections} from './floorSections';

type Props = NativeStackScreenProps<AdminStackParams, 'FloorAlerts'>;

/** The open alerts of one floor, and who looks after it. */
export function FloorAlerts({navigation, route}: Props) {
  const {floorId} = route.params;
  const [filter, setFilter] = useState<FloorAlertFilter>('all');
  const [range, setRange] = useState(route.params.range ?? 'today');
  const [isTeamShown, setIsTeamShown] = useState(false);
  const openAlert = useOpenAlert();
  const picker = useFloorTeamPicker();
  const {accountRole} = useAuth();
  const now = useNow();
  const data = useAdminAlertData();
  const loading = useAlertLoading(now);

  const rows = getFloorAlertRows(data, floorId).filter(({alert}) =>
    isInRange(alert.raisedAt, range, now),
  );
  const team = teamForFloor(data, floorId);
  const teamTitle = `Floor ${floorId} responders`;

  let emptyList = <EmptyNote text="Nothing matches this filter." />;
  if (loading.state !== 'loaded') emptyList = <AlertsNotLoaded state={loading.state} />;
  else if (rows.length === 0) emptyList = <EmptyNote text={alertRangeEmptyTitle(range)} />;

  return (
    <>
      <AdminList
        subject={filter}
        contentGap={CONTENT_GAP}
        header={
          <>
            <Animated.View entering={enterAnimation(0)}>
              <TitleBar title={`Floor ${floorId}`} onBack={navigation.goBack} />
            </Animated.View>
            {loading.state === 'loaded' && (
              <>
                <LiveAlertsNote loading={loading} />
                <Animated.View entering={enterAnimation(1)}>
                  <FloorResponderCard
                    team={team}
                    canAssign={canAssignFloors(accountRole, data.isMock)}
                    onAssign={() => picker.open(floorId)}
                    onOpenTeam={() => setIsTeamShown(true)}
                  />
                </Animated.View>
                <Animated.View entering={enterAnimation(2)}>
                  <FloorFilterChips
                    counts={getFloorFilterCounts(rows)}
                    selectedFilter={filter}
                    onSelect={setFilter}
                  />
                </Animated.View>
                <Animated.View entering={enterAnimation(2)} style={styles.raised}>
                  <AlertRangeMenu range={range} onPick={setRange} />
                </Animated.View>
              </>
            )}
          </>
        }
        blocks={floorAlertBlocks(floorSections(rows, filter, range, now), now, openAlert)}
        empty={emptyList}
      />
      <AssignResponderSheet
        visible={picker.levelId !== null}
        title={teamTitle}
        responders={data.responders}
        alertCounts={assignedAlertCounts(data)}
        {...picker}
        onToggle={picker.toggle}
        onSave={picker.save}
        onClose={picker.close}
      />
      <FloorTeamSheet
        visible={isTeamShown}
        title={teamTitle}
        team={team}
        onClose={() => setIsTeamShown(false)}
      />
    </>
  );
}

const CONTENT_GAP = 14;

const styles = StyleSheet.create({raised: {zIndex: 1}});
