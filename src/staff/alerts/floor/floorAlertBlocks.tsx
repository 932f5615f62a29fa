import {StyleSheet, Text} from 'react-native';
import {FONT_FAMILY, FONT_SIZE_SECONDARY, SECONDARY_TEXT_COLOR} from '../../../ui/typography';
import type {ListBlock} from '../../kit/AdminList';
import {AlertRow, type OpenAlert} from '../list/AlertRow';
import type {AlertSection} from '../rules/alertRanges';
import {type AlertRowModel, formatTimeAgo} from '../rules/alertRows';

const ORDER = 3;

export const floorAlertBlocks = (
  sections: readonly AlertSection<AlertRowModel>[],
  now: number,
  openAlert: OpenAlert,
): ListBlock[] =>
  sections.flatMap(({title, rows}, index) => [
    {
      // Blocks of the same hours on two days have the same title.
      key: `${index} ${title}`,
      order: ORDER,
      content: (
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      ),
    },
    ...rows.map(({alert, roomLabel}) => ({
      key: alert.id,
      order: ORDER,
      content: (
        <AlertRow
          alertId={alert.id}
          floorId={alert.floorId}
          urgency={alert.urgency}
          title={roomLabel}
          timeLabel={formatTimeAgo(alert.raisedAt, now)}
          onOpen={openAlert}
        />
      ),
    })),
  ]);

const styles = StyleSheet.create({
  title: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
});
