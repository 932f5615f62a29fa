import {ChevronRight} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import type {Urgency} from '../../../emergency/alerts/urgencies';
import {RED, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';
import {CardButton} from '../../kit/CardButton';
import {UrgencyBadge} from './UrgencyBadge';

type Props = {
  urgency: Urgency;
  title: string;
  /** How long ago it was raised, or when it was closed. */
  timeLabel: string;
  /** Marks a reporter who gave no answer. */
  isUnanswered?: boolean;
  onPress: () => void;
};

/** One alert in a list. */
export const AlertRow = ({urgency, title, timeLabel, isUnanswered = false, onPress}: Props) => (
  <CardButton onPress={onPress}>
    <UrgencyBadge urgency={urgency} />
    <Text numberOfLines={1} style={styles.title}>
      {title}
    </Text>
    {isUnanswered && (
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel="No answer"
        style={styles.dot}
      />
    )}
    <Text style={styles.time}>{timeLabel}</Text>
    <ChevronRight size={20} color={SECONDARY_TEXT_COLOR} />
  </CardButton>
);

const styles = StyleSheet.create({
  title: {
    flex: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  dot: {width: 10, height: 10, borderRadius: 5, backgroundColor: RED},
  time: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
});
