import {Text} from 'react-native';
import {type FittedTextProps, SMALLEST_SCALE} from './FittedText.types';

export const FittedText = ({text, style}: FittedTextProps) => (
  <Text numberOfLines={1} adjustsFontSizeToFit minimumFontScale={SMALLEST_SCALE} style={style}>
    {text}
  </Text>
);
