import type {StyleProp, TextStyle} from 'react-native';

/** One line that shrinks a little, rather than being cut, where it doesn't fit. */
export type FittedTextProps = {style: StyleProp<TextStyle>; text: string};

/** Of the size in its style; the user's larger text may shrink back to that, too. */
export const SMALLEST_SCALE = 2 / 3;
