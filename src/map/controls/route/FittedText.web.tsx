import {useLayoutEffect, useRef} from 'react';
import {StyleSheet, Text} from 'react-native';
import {type FittedTextProps, SMALLEST_SCALE} from './FittedText.types';

/** Browsers can't fit text by themselves: it is measured at its full size and then scaled. */
export function FittedText({text, style}: FittedTextProps) {
  const line = useRef<Text>(null);
  const smallest = SMALLEST_SCALE * (StyleSheet.flatten(style).fontSize ?? 0);

  useLayoutEffect(() => {
    const element = line.current as unknown as HTMLElement;
    const fitLine = () => {
      element.style.fontSize = '';
      const scale = element.clientWidth / element.scrollWidth;
      if (!(scale < 1)) return;
      const size = Number.parseFloat(getComputedStyle(element).fontSize);
      // A hair smaller than the sum says, since widths are rounded.
      element.style.fontSize = `${Math.max(smallest, (scale - 0.01) * size)}px`;
    };
    fitLine();
    document.fonts.ready.then(fitLine);
  });

  return (
    <Text ref={line} numberOfLines={1} style={style}>
      {text}
    </Text>
  );
}
