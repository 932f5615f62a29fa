import {expect, test} from 'vitest';
import {arePasswordRulesMet, passwordRules} from './passwordRules';

const [MET, UNMET, WAITING] = ['met', 'unmet', 'waiting'];

// The states stand for: length, a letter, a number, both alike.
test.each<[string, string, string, string[]]>([
  ['nothing typed', '', '', [WAITING, WAITING, WAITING, WAITING]],
  ['only the confirmation', '', 'x', [WAITING, WAITING, WAITING, UNMET]],
  ['no confirmation yet', 'abcdefg1', '', [MET, MET, MET, WAITING]],
  ['seven characters', 'abcdef1', 'abcdef1', [UNMET, MET, MET, MET]],
  ['no number', 'abcdefgh', 'abcdefgh', [MET, MET, UNMET, MET]],
  ['an accented letter is no letter', 'é2345678', 'é2345678', [MET, UNMET, MET, MET]],
  ['a blank makes a difference', 'abcdefg1', 'abcdefg1 ', [MET, MET, MET, UNMET]],
  ['all met', 'abcdefg1', 'abcdefg1', [MET, MET, MET, MET]],
])('%s', (_, password, confirmation, states) => {
  expect(passwordRules(password, confirmation).map(rule => rule.state)).toEqual(states);
  expect(arePasswordRulesMet(password, confirmation)).toBe(states.every(state => state === MET));
});
