import type {ListBlock} from '../../kit/AdminList';
import {SectionTitle} from '../../kit/SectionTitle';
import {AlertRow, type OpenAlert} from '../list/AlertRow';
import {historyTitle} from '../rules/closedAlerts';
import {type AlertHistory, HISTORY_FAILED_TEXT} from './useAlertHistory';

/** The closed alerts by day. */
export function historyBlocks(
  {sections, state, reload}: AlertHistory,
  openAlert: OpenAlert,
): ListBlock[] {
  const blocks = sections.flatMap(({title, entries}, index): ListBlock[] => [
    {key: title, order: index + 2, content: <SectionTitle title={title} />},
    ...entries.map(({alertId, urgency, roomLabel, floorId, timeLabel}) => ({
      key: alertId,
      order: index + 2,
      content: (
        <AlertRow
          alertId={alertId}
          floorId={floorId}
          urgency={urgency}
          title={historyTitle(roomLabel, floorId)}
          timeLabel={timeLabel}
          onOpen={openAlert}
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
