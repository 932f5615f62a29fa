import type {ListBlock} from '../../kit/AdminList';
import {SectionTitle} from '../../kit/SectionTitle';
import {AlertRow, type OpenAlert} from '../list/AlertRow';
import type {AlertGroups} from '../rules/alertGroups';
import {formatTimeAgo} from '../rules/alertRows';
import {FloorGroupCard} from './FloorGroupCard';

/** Lone alerts first, as nobody comes across them; then the floors with several. */
export function activeAlertBlocks(
  {outliers, floors, groupedCount}: AlertGroups,
  now: number,
  openAlert: OpenAlert,
  openFloor: (floorId: string) => void,
  openTeam: (floorId: string) => void,
): ListBlock[] {
  const blocks: ListBlock[] = [];
  if (outliers.length > 0) {
    const content = <SectionTitle title={`Outliers · ${outliers.length}`} />;
    blocks.push({key: 'outliers', order: 3, content});
  }
  for (const {alert, reasonLabel, isUnanswered} of outliers) {
    const content = (
      <AlertRow
        alertId={alert.id}
        floorId={alert.floorId}
        urgency={alert.urgency}
        title={reasonLabel}
        isUnanswered={isUnanswered}
        timeLabel={formatTimeAgo(alert.raisedAt, now)}
        onOpen={openAlert}
      />
    );
    blocks.push({key: `alert-${alert.id}`, order: 3, content});
  }
  if (floors.length > 0) {
    const content = <SectionTitle title={`By floor · ${groupedCount}`} />;
    blocks.push({key: 'floors', order: 4, content});
  }
  for (const group of floors) {
    const content = (
      <FloorGroupCard
        group={group}
        onPress={() => openFloor(group.floorId)}
        onOpenTeam={() => openTeam(group.floorId)}
      />
    );
    blocks.push({key: `floor-${group.floorId}`, order: 4, content});
  }
  return blocks;
}
