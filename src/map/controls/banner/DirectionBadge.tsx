import {
  CornerUpLeft,
  CornerUpRight,
  Elevator,
  Flag,
  type LucideIcon,
  Undo2,
} from 'lucide-react-native';
import {StyleSheet, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import type {InstructionKind} from '../../../building/routes/following';
import {TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';

const ICON_SIZE = 20;

const ICONS: Record<Exclude<InstructionKind, 'stairs'>, LucideIcon> = {
  left: CornerUpLeft,
  right: CornerUpRight,
  'turn-around': Undo2,
  lift: Elevator,
  arrive: Flag,
};

/** The next move as a picture. */
export function DirectionBadge({kind = 'arrive'}: {kind?: InstructionKind}) {
  if (kind === 'stairs') {
    return (
      <View style={styles.badge}>
        <StairsIcon />
      </View>
    );
  }
  const Icon = ICONS[kind];
  return (
    <View style={styles.badge}>
      <Icon size={ICON_SIZE} color={TEXT_PRIMARY} />
    </View>
  );
}

/** The icon set has stairs with an arrow up or down only, and the text says which. */
const StairsIcon = () => (
  <Svg width={ICON_SIZE} height={ICON_SIZE} viewBox="0 0 24 24">
    <Path
      d="M3 20h5v-5h5v-5h5V5h4"
      fill="none"
      stroke={TEXT_PRIMARY}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

const styles = StyleSheet.create({
  badge: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: WHITE,
  },
});
