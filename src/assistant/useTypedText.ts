import {useEffect, useState} from 'react';

export const TYPED_WORD_MILLISECONDS = 35;

/** Types the text out word by word, once. */
export function useTypedText(text: string, isAnimated: boolean) {
  const words = text.split(' ');
  const [shownCount, setShownCount] = useState(isAnimated ? 0 : words.length);
  const isDone = shownCount >= words.length;
  useEffect(() => {
    if (isDone) return;
    const timer = setTimeout(() => setShownCount(shownCount + 1), TYPED_WORD_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [shownCount, isDone]);
  return {shownText: words.slice(0, shownCount).join(' '), isDone};
}
