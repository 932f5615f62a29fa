import {Text, useWindowDimensions} from 'react-native';
import {type FittedTextProps, SMALLEST_SCALE} from './FittedText.types';

export function FittedText({text, style}: FittedTextProps) {
  const {fontScale} = useWindowDimensions();
  return (
    <Text
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={SMALLEST_SCALE / Math.max(1, fontScale)}
      style={style}
    >
      {text}
    </Text>
  );
}
