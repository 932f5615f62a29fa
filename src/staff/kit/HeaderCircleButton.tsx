import type {LucideIcon} from 'lucide-react-native';
import {StyleSheet} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';

const HEADER_BUTTON_SIZE = 44;
const HEADER_BUTTON_ICON_SIZE = 22;

type Props = {icon: LucideIcon; label: string; onPress: () => void};

/** A round button at the right of a screen's header. */
export const HeaderCircleButton = ({icon: Icon, label, onPress}: Props) => (
  <PillButton label={label} rippleColor={BRAND_YELLOW} onPress={onPress} style={styles.button}>
    <Icon size={HEADER_BUTTON_ICON_SIZE} color={TEXT_PRIMARY} />
  </PillButton>
);

const styles = StyleSheet.create({
  button: {width: HEADER_BUTTON_SIZE, height: HEADER_BUTTON_SIZE, backgroundColor: SURFACE},
});
