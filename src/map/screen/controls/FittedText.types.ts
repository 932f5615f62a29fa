import type {StyleProp, TextStyle} from 'react-native';

/** One line that shrinks a little, rather than being cut, where it doesn't fit. */
export type FittedTextProps = {style: StyleProp<TextStyle>; text: string};

/** The smallest share of its size that a text may shrink to. */
export const SMALLEST_SCALE = 0.8;
