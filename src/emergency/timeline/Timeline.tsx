import {StyleSheet, Text, View} from 'react-native';
import {TEXT_PRIMARY} from '../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';
import type {TimelineRow} from '../alerts/alertTexts';
import {URGENCY_BADGES} from '../alerts/urgencies';

const DOT_COLOR = TEXT_PRIMARY;

/** What happened, step by step, in the order given. */
export const Timeline = ({rows}: {rows: readonly TimelineRow[]}) => (
  <View>
    {rows.map((row, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a title may come twice, and rows never move
      <Row key={`${row.title}-${index}`} row={row} isLast={index === rows.length - 1} />
    ))}
  </View>
);

const Row = ({row, isLast}: {row: TimelineRow; isLast: boolean}) => (
  <View style={styles.row}>
    <View style={styles.markerColumn}>
      <Marker row={row} isLatest={isLast && !row.isWaiting} />
      {!isLast && <View style={styles.line} />}
    </View>
    <View accessible style={styles.texts}>
      <View style={styles.headline}>
        <Text style={styles.title}>{row.title}</Text>
        {row.time !== '' && <Text style={styles.detail}>{row.time}</Text>}
      </View>
      {row.detail !== null && <Text style={styles.detail}>{row.detail}</Text>}
    </View>
  </View>
);

function Marker({row: {urgency, isWaiting}, isLatest}: {row: TimelineRow; isLatest: boolean}) {
  const color = urgency ? URGENCY_BADGES[urgency].backgroundColor : DOT_COLOR;
  return (
    <View style={[styles.slot, isLatest && {borderWidth: 2, borderColor: color}]}>
      <View style={[styles.dot, isWaiting ? styles.hollowDot : {backgroundColor: color}]} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: 12},
  markerColumn: {width: 18, alignItems: 'center'},
  slot: {width: 18, height: 18, alignItems: 'center', justifyContent: 'center', borderRadius: 9},
  dot: {width: 10, height: 10, borderRadius: 5},
  hollowDot: {borderWidth: 2, borderColor: '#C7C7CC'},
  line: {flex: 1, width: 2, backgroundColor: '#E5E5EA'},
  texts: {flex: 1, gap: 2, paddingBottom: 20},
  headline: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  title: {
    flexShrink: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  detail: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
});
