import {UserPlus} from 'lucide-react-native';
import {TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {PillButton} from '../../../ui/PillButton';

/** A floor team's pill is as high, so that the two line up. */
export const ADD_BUTTON_SIZE = 34;
const ADD_ICON_SIZE = 16;

export const AddPersonButton = ({onPress}: {onPress: () => void}) => (
  <PillButton label="Add responders" onPress={onPress} style={STYLE}>
    <UserPlus size={ADD_ICON_SIZE} color={TEXT_PRIMARY} />
  </PillButton>
);

const STYLE = {width: ADD_BUTTON_SIZE, height: ADD_BUTTON_SIZE, backgroundColor: WHITE};
