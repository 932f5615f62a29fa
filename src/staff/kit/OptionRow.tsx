import type {LucideIcon} from 'lucide-react-native';
import {MenuRow} from '../../account/screens/MenuRow';
import {tapFeedback} from '../../base/preferences';
import {Chip, type ChipTone} from './Chip';

type Props = {
  icon: LucideIcon;
  label: string;
  chipLabel?: string;
  chipTone?: ChipTone;
  showChevron?: boolean;
  onPress?: () => void;
};

/** A row of the console's menus; it stands in a `RowGroup`. */
export function OptionRow({
  icon,
  label,
  chipLabel,
  chipTone = 'yellow',
  showChevron = true,
  onPress,
}: Props) {
  const handlePress = () => {
    tapFeedback();
    onPress?.();
  };
  return (
    <MenuRow name={label} Icon={icon} leadsAway={showChevron} onPress={handlePress}>
      {chipLabel !== undefined && <Chip label={chipLabel} tone={chipTone} />}
    </MenuRow>
  );
}
