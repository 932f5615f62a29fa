import {expect, test} from 'vitest';
import {enterCodeDigits} from './codeEntry';

// Codes are written as six characters, '.' standing for an empty box.
test.each<[string, string, number, string, string, number | null]>([
  ['a digit moves on to the next box', '......', 0, '7', '7.....', 1],
  ['the last box keeps the focus', '12345.', 5, '6', '123456', 5],
  ['a new digit behind that of the last box replaces it', '123457', 5, '76', '123456', 5],
  ['and so it does in front of it', '123457', 5, '67', '123456', 5],
  ['a whole code fills all boxes from any box', '......', 3, '123456', '123456', 5],
  ['digits beyond a whole code are dropped', '9.....', 0, '12345678', '123456', 5],
  ['a code pasted behind an old digit replaces it', '198023', 0, '1980237', '980237', 5],
  ['and so it does in front of one', '123456', 2, '9802373', '980237', 5],
  ['a part spreads from its box and stops at the end', '......', 3, '1234', '...123', 5],
  ['a part that ends before the last box', '......', 1, '12', '.12...', 3],
  ['a filled box spreads both digits', '1.....', 0, '12', '12....', 2],
  ['spaces between digits are skipped', '......', 0, '12 34 ', '1234..', 4],
  ['clearing a box leaves the focus there', '123...', 1, '', '1.3...', null],
  ['letters change nothing', '12....', 2, 'abc', '12....', null],
  ['only ASCII digits count', '......', 0, '٣', '......', null],
])('%s', (_, before, index, text, after, focusIndex) => {
  const boxes = (code: string) => [...code].map(digit => (digit === '.' ? '' : digit));
  expect(enterCodeDigits(boxes(before), index, text)).toEqual({code: boxes(after), focusIndex});
});

test.each([
  [0, '512345'],
  [1, '123455'],
])('with the cursor at %i, seven digits between two old ones are %s', (cursor, code) => {
  expect(enterCodeDigits([...'500000'], 0, '5123455', cursor).code.join('')).toBe(code);
});
