import {expect, test} from 'vitest';
import {countTests} from './countTests';

test.each<[string, string, boolean, number, number]>([
  [
    'unit tests',
    ' Test Files  1 failed | 1 passed (2)\n      Tests  2 failed | 27 passed (29)',
    false,
    27,
    2,
  ],
  [
    'coloured',
    '\u001b[2m      Tests \u001b[22m \u001b[1m\u001b[32m27 passed\u001b[39m\u001b[22m (27)',
    true,
    27,
    0,
  ],
  [
    'journeys',
    '  1 failed\n    e2e/a.spec.ts:3:1 › 9 passed gates\n  1 flaky\n  12 passed (8.1s)',
    false,
    13,
    1,
  ],
  [
    'tests of the phone files',
    'Test Suites: 1 passed, 1 total\nTests:       2 passed, 2 total',
    true,
    2,
    0,
  ],
  ['no summary', 'Checked 18 files in 28ms.', true, 1, 0],
  ['broke down', 'Error: no browser', false, 0, 1],
])('%s', (_, output, isGood, passedCount, failedCount) => {
  expect(countTests(output, isGood)).toEqual({passedCount, failedCount});
});
