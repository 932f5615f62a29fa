import type {LucideIcon} from 'lucide-react-native';
import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {MapControl} from '../../map/controls/MapControl';
import {
  CONTROL_COLUMN_GAP,
  controlStyles,
  MAP_CONTROL_ICON_COLOR,
  MAP_CONTROL_ICON_SIZE,
} from '../../map/controls/mapControlStyles';
import {PRACTICE_LEVEL} from '../../positioning/radio-map/radioMapFloor';
import {CONTROL_SIDE, CONTROL_TOP} from '../surveyLayout';

/** The controls at the left edge of a map for surveyors. */
export const ControlColumn = ({children}: {children: ReactNode}) => (
  <View style={styles.column}>{children}</View>
);

type SwitchProps = {
  label: string;
  isOn: boolean;
  isDisabled?: boolean;
  badge?: ReactNode;
  onPress: () => void;
};

export const ColumnSwitch = ({icon: Icon, ...props}: SwitchProps & {icon: LucideIcon}) => (
  <MapControl {...props} style={props.isOn && controlStyles.mapControlButtonActive}>
    <Icon size={MAP_CONTROL_ICON_SIZE} color={MAP_CONTROL_ICON_COLOR} />
  </MapControl>
);

type PracticeProps = {level: number; isDisabled: boolean; onPress: () => void};

export const PracticeFloorSwitch = ({level, ...props}: PracticeProps) => (
  <MapControl
    {...props}
    label="Practice floor"
    isOn={level === PRACTICE_LEVEL}
    style={level === PRACTICE_LEVEL && controlStyles.mapControlButtonActive}
  >
    <Text maxFontSizeMultiplier={1.6} style={styles.letter}>
      P
    </Text>
  </MapControl>
);

const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    top: CONTROL_TOP,
    left: CONTROL_SIDE,
    gap: CONTROL_COLUMN_GAP,
    pointerEvents: 'box-none',
  },
  letter: {...StyleSheet.flatten(controlStyles.mapControlLabel), fontSize: 15, fontWeight: '600'},
});
