import {StyleSheet} from 'react-native';
import {BRAND_YELLOW, WHITE} from '../../../ui/colorTokens';
import {EMERGENCY_COLOR} from '../../../ui/emergencyColors';

const TRACK_WIDTH = 44;
const TRACK_HEIGHT = 26;
const KNOB_SIZE = 22;
const KNOB_GAP = (TRACK_HEIGHT - KNOB_SIZE) / 2;

/** From the knob's place at the left to its place at the right. */
export const KNOB_TRAVEL = TRACK_WIDTH - KNOB_SIZE - 2 * KNOB_GAP;

export const styles = StyleSheet.create({
  /** 44 high for a thumb, without making its row higher. */
  touchArea: {paddingVertical: (44 - TRACK_HEIGHT) / 2},
  track: {
    width: TRACK_WIDTH,
    height: TRACK_HEIGHT,
    padding: KNOB_GAP,
    borderRadius: TRACK_HEIGHT / 2,
    backgroundColor: '#D1D1D6',
  },
  trackOn: {backgroundColor: BRAND_YELLOW},
  trackOnEmergency: {backgroundColor: EMERGENCY_COLOR},
  knob: {
    width: KNOB_SIZE,
    height: KNOB_SIZE,
    borderRadius: KNOB_SIZE / 2,
    backgroundColor: WHITE,
  },
});
