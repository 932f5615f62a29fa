/** The number of digits of every one-time code. */
export const CODE_LENGTH = 6;

export const EMPTY_CODE: readonly string[] = Array(CODE_LENGTH).fill('');

export type CodeEntry = {
  /** One text a box, each empty or one digit. */
  code: string[];
  /** The box that gets the keyboard next; null leaves it where it is. */
  focusIndex: number | null;
};

/**
 * The code after box `index` received `text` as its whole new content, typed or pasted. `cursor` is
 * where it stood before: 0 is in front of the box's old digit.
 */
export function enterCodeDigits(
  code: readonly string[],
  index: number,
  text: string,
  cursor = 1,
): CodeEntry {
  const entered = text.replace(/[^0-9]/g, '');
  // A second digit is meant for the next box, which the last one lacks.
  const isTooLong =
    entered.length > CODE_LENGTH || (index === CODE_LENGTH - 1 && entered.length === 2);
  const digits = isTooLong ? withoutOldDigit(entered, code[index], cursor) : entered;
  const next = [...code];
  if (text === '') {
    next[index] = '';
    return {code: next, focusIndex: null};
  }
  if (digits === '') return {code: next, focusIndex: null};

  // A whole code belongs to all boxes, whichever of them it was pasted into.
  const start = digits.length >= CODE_LENGTH ? 0 : index;
  const written = digits.slice(0, CODE_LENGTH - start);
  next.splice(start, written.length, ...written);
  return {code: next, focusIndex: Math.min(start + written.length, CODE_LENGTH - 1)};
}

/** What was pasted or typed beside a box's old digit takes its place as well. */
function withoutOldDigit(digits: string, oldDigit: string, cursor: number): string {
  if (oldDigit === '') return digits;
  const isInFront = digits.startsWith(oldDigit);
  const isBehind = digits.endsWith(oldDigit);
  if (isInFront && !(isBehind && cursor === 0)) return digits.slice(1);
  return isBehind ? digits.slice(0, -1) : digits;
}
