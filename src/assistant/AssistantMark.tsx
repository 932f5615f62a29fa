import {Sparkles} from 'lucide-react-native';
import {View} from 'react-native';
import {BRAND_YELLOW, TEXT_PRIMARY} from '../ui/colorTokens';

export const AssistantMark = ({size}: {size: number}) => (
  <View
    style={{
      width: size,
      height: size,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: size / 2,
      backgroundColor: BRAND_YELLOW,
    }}
  >
    <Sparkles size={size / 2} color={TEXT_PRIMARY} />
  </View>
);
