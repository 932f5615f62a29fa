import {spawnSync} from 'node:child_process';
import {readdirSync} from 'node:fs';
import {join} from 'node:path';

/**
 * Runs the benchmarks, one after the other, so that none slows another: all, or those named as in
 * `npm run bench -- appStart`. They judge nothing.
 */
const chosen = process.argv.slice(2);
const benches = readdirSync('bench').filter(
  name =>
    name.endsWith('.bench.ts') &&
    (chosen.length === 0 || chosen.includes(name.replace('.bench.ts', ''))),
);

if (benches.length === 0) {
  console.error(`No benchmark is called ${chosen.join(' or ')}. They are in bench/.`);
  process.exitCode = 1;
}
for (const name of benches.sort()) {
  console.log(`\n── ${name.replace('.bench.ts', '')}`);
  const run = [join('node_modules', 'tsx', 'dist', 'cli.mjs'), join('bench', name)];
  const {status} = spawnSync(process.execPath, run, {stdio: ['ignore', 'inherit', 'inherit']});
  if (status !== 0) process.exitCode = 1;
}
