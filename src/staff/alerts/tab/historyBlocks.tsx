import type {ListBlock} from '../../kit/AdminList';
import {SectionTitle} from '../../kit/SectionTitle';
import {AlertRow} from '../list/AlertRow';
import {historyTitle} from '../rules/closedAlerts';
import {type AlertHistory, HISTORY_FAILED_TEXT} from './useAlertHistory';

/** The closed alerts by day. */
export function historyBlocks(
  {sections, state, reload}: AlertHistory,
  openAlert: (floorId: string | null, alertId: string) => void,
): ListBlock[] {
  const blocks = sections.flatMap(({title, entries}, index): ListBlock[] => [
    {key: title, order: index + 2, content: <SectionTitle title={title} />},
    ...entries.map(({alertId, urgency, roomLabel, floorId, timeLabel}) => ({
      key: alertId,
      order: index + 2,
      content: (
        <AlertRow
          urgency={urgency}
          title={historyTitle(roomLabel, floorId)}
          timeLabel={timeLabel}
          onPress={() => openAlert(floorId, alertId)}
        />
      ),
    })),
  ]);
  if (state !== 'failed' || blocks.length === 0) return blocks;
  // Some may be missing below.
  const content = (
    <SectionTitle title={HISTORY_FAILED_TEXT} actionLabel="Try again" onAction={reload} />
  );
  return [{key: 'failed', order: 2, content}, ...blocks];
}
