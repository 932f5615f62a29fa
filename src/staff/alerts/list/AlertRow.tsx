import {ChevronRight} from 'lucide-react-native';
import {memo} from 'react';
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
import {LARGEST_BADGE_SCALE, UrgencyBadge} from './UrgencyBadge';

/** Opens an alert; its floor is null outside the building. */
export type OpenAlert = (floorId: string | null, alertId: string) => void;

type Props = {
  alertId: string;
  floorId: string | null;
  urgency: Urgency;
  title: string;
  /** How long ago it was raised, or when it was closed. */
  timeLabel: string;
  /** Marks a reporter who gave no answer. */
  isUnanswered?: boolean;
  onOpen: OpenAlert;
};

/** One alert in a list. A poll redraws the rows that changed, not the whole list. */
export const AlertRow = memo(function AlertRow({
  alertId,
  floorId,
  urgency,
  title,
  timeLabel,
  isUnanswered = false,
  onOpen,
}: Props) {
  return (
    <CardButton onPress={() => onOpen(floorId, alertId)}>
      <UrgencyBadge urgency={urgency} />
      <Text style={styles.title}>{title}</Text>
      {isUnanswered && (
        <View
          accessible
          accessibilityRole="image"
          accessibilityLabel="No answer"
          style={styles.dot}
        />
      )}
      <Text maxFontSizeMultiplier={LARGEST_BADGE_SCALE} style={styles.time}>
        {timeLabel}
      </Text>
      <ChevronRight size={20} color={SECONDARY_TEXT_COLOR} />
    </CardButton>
  );
});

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
