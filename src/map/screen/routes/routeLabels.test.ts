import {expect, test} from 'vitest';
import type {Instruction} from '../../../building/routes/following';
import {routeInstructionText} from './routeLabels';

test.each<[Instruction | null, string]>([
  [{kind: 'left', text: 'Turn left', distanceMetres: 12}, 'Turn left in 12 m'],
  [
    {kind: 'lift', text: 'Take the lift to floor 18', distanceMetres: 0},
    'Take the lift to floor 18',
  ],
  [{kind: 'arrive', text: 'Arrive', distanceMetres: 3}, 'Fire Exit Stairs 1 in 3 m'],
  [null, 'Fire Exit Stairs 1'],
])('%o reads "%s"', (instruction, line) =>
  expect(routeInstructionText({instruction, destinationName: '17F Fire Exit Stairs 1'})).toBe(line),
);
