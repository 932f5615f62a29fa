import {expect, test} from 'vitest';
import {canSaveName, nameProblem} from './accountFormRules';

test.each<[string, string, string, boolean]>([
  ['another name', 'Ana Cruz', 'Ana', true],
  ['a first name', 'Ana', '', true],
  ['only blanks differ', ' Ana ', 'Ana', false],
  ['blanks inside count', 'Ana  Cruz', 'Ana Cruz', true],
  ['nothing but blanks', '   ', 'Ana', false],
])('%s', (_, name, currentName, canSave) => {
  expect(canSaveName(name, currentName, false)).toBe(canSave);
  expect(canSaveName(name, currentName, true)).toBe(false);
  expect(nameProblem(name)).toBe(name.trim() ? null : 'Enter your name');
});
