import {type StyleProp, Text, type TextStyle} from 'react-native';
import {LiveRegion} from './LiveRegion';

type Props = {text: string | null; style: StyleProp<TextStyle>};

/** What went wrong, said aloud when it comes up. Without a text it takes no room. */
export const ErrorText = ({text, style}: Props) => (
  <LiveRegion isUrgent>{text ? <Text style={style}>{text}</Text> : null}</LiveRegion>
);
