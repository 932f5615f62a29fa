import {expect, test} from 'vitest';
import {percentile75, rootMeanSquareError} from './testMetrics';
import {metresText, percentageText} from './testPointTexts';

test.each([
  [[1, 2, 3, 4], '2.7 m', '3.0 m'],
  [[5], '5.0 m', '5.0 m'],
  [Array.from({length: 15}, (_, i) => 15 - i), '9.1 m', '12.0 m'],
  [[], '–', '–'],
])('errors of %j m read RMSE %s and P75 %s', (errors, rmse, p75) => {
  expect(metresText(rootMeanSquareError(errors))).toBe(rmse);
  expect(metresText(percentile75(errors))).toBe(p75);
});

test('shares are rounded, halves upwards', () =>
  expect([null, 0, 66.5].map(percentageText)).toEqual(['–', '0%', '67%']));
