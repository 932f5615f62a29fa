import {CHOICES_GAP, CHOICES_PADDING} from './settingRowsStyles';

/** Width of one segment, and of the thumb, in a bar that is `barWidth` wide outside. */
export const choiceThumbWidth = (barWidth: number, choiceCount: number) =>
  (barWidth - 2 * CHOICES_PADDING - CHOICES_GAP * (choiceCount - 1)) / choiceCount;

/** From one segment's left edge to the next. */
export const choiceSlotWidth = (barWidth: number, choiceCount: number) =>
  choiceThumbWidth(barWidth, choiceCount) + CHOICES_GAP;

/** How far the thumb stands from its place on the first segment. */
export const choiceThumbLeft = (barWidth: number, choiceCount: number, index: number) =>
  index * choiceSlotWidth(barWidth, choiceCount);
