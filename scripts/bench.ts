import {spawnSync} from 'node:child_process';
import {readdirSync} from 'node:fs';
import {join} from 'node:path';

/**
 * Runs the benchmarks, one after the other, so that none slows another: all, or those named as in
 * `npm run bench -- appStart`. They judge nothing.
 */
const ENDING = '.bench.ts';
const benches = readdirSync('bench')
  .filter(file => file.endsWith(ENDING))
  .map(file => file.replace(ENDING, ''))
  .sort();

const chosen = process.argv.slice(2);
const unknown = chosen.filter(name => !benches.includes(name));
if (unknown.length > 0) {
  console.error(`There is no benchmark "${unknown[0]}". There are ${benches.join(', ')}.`);
  process.exit(1);
}

for (const name of chosen.length > 0 ? chosen : benches) {
  console.log(`\n── ${name}`);
  const run = [join('node_modules', 'tsx', 'dist', 'cli.mjs'), join('bench', name + ENDING)];
  const {status} = spawnSync(process.execPath, run, {stdio: ['ignore', 'inherit', 'inherit']});
  if (status !== 0) process.exitCode = 1;
}
