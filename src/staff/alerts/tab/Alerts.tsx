import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import Animated from 'react-native-reanimated';
import type {AdminStackParams, AlertRange} from '../../../routes';
import {enterAnimation} from '../../../ui/enterAnimation';
import {AdminList} from '../../kit/AdminList';
import {ScreenTitle} from '../../kit/ScreenTitle';
import {useNow} from '../../kit/useNow';
import {teamForFloor} from '../data/alertData';
import {useAdminAlertData} from '../data/useAdminAlertData';
import {useAlertLoading} from '../data/useAlertLoading';
import {AlertsNotLoaded} from '../list/AlertsNotLoaded';
import {useOpenAlert} from '../list/useOpenAlert';
import {getAlertGroups, getLiveAlertStats} from '../rules/alertGroups';
import {FloorTeamSheet} from '../teams/FloorTeamSheet';
import {ActiveAlertsHeader} from './ActiveAlertsHeader';
import {activeAlertBlocks} from './activeAlertBlocks';
import {historyBlocks} from './historyBlocks';
import {NoActiveAlerts} from './NoActiveAlerts';
import {NoHistory} from './NoHistory';
import {SegmentControl} from './SegmentControl';
import {useAlertHistory} from './useAlertHistory';

/** The building's open alerts, and those that were closed. */
export function Alerts() {
  const navigation = useNavigation<NavigationProp<AdminStackParams>>();
  const openAlert = useOpenAlert();
  const [view, setView] = useState<'active' | 'history'>('active');
  const [range, setRange] = useState<AlertRange>('today');
  const [team, setTeam] = useState({floorId: '', isShown: false});
  const now = useNow();
  const data = useAdminAlertData();
  const loading = useAlertLoading(now);
  const history = useAlertHistory(view === 'history', now);

  const isActiveShown = view === 'active';
  const isLoaded = loading.state === 'loaded';
  const stats = getLiveAlertStats(data);
  const openFloor = (floorId: string) => navigation.navigate('FloorAlerts', {floorId, range});
  const openTeam = (floorId: string) => setTeam({floorId, isShown: true});

  let emptyList = <NoActiveAlerts range={range} />;
  if (!isActiveShown) emptyList = <NoHistory history={history} />;
  else if (!isLoaded) emptyList = <AlertsNotLoaded state={loading.state} />;

  return (
    <>
      <AdminList
        subject={view}
        header={
          <>
            <ScreenTitle title="Alerts" />
            <Animated.View entering={enterAnimation(1)}>
              <SegmentControl
                segments={[
                  {id: 'active', label: isLoaded ? `Active · ${stats.activeAlertCount}` : 'Active'},
                  {id: 'history', label: 'History'},
                ]}
                selectedId={view}
                onSelect={setView}
              />
            </Animated.View>
            {isActiveShown && isLoaded && (
              <ActiveAlertsHeader
                data={data}
                stats={stats}
                loading={loading}
                range={range}
                onPickRange={setRange}
              />
            )}
          </>
        }
        blocks={
          isActiveShown
            ? activeAlertBlocks(
                getAlertGroups(data, range, now),
                now,
                openAlert,
                openFloor,
                openTeam,
              )
            : historyBlocks(history, openAlert)
        }
        empty={emptyList}
      />
      <FloorTeamSheet
        visible={team.isShown}
        title={`Floor ${team.floorId} responders`}
        team={teamForFloor(data, team.floorId)}
        onClose={() => setTeam({...team, isShown: false})}
      />
    </>
  );
}
