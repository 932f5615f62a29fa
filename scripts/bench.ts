import {spawnSync} from 'node:child_process';
import {readdirSync} from 'node:fs';
import {join} from 'node:path';

/** Runs every benchmark, one after the other, so that none slows another. They judge nothing. */
const benches = readdirSync('bench').filter(name => name.endsWith('.bench.ts'));

for (const name of benches.sort()) {
  console.log(`\n── ${name.replace('.bench.ts', '')}`);
  const run = [join('node_modules', 'tsx', 'dist', 'cli.mjs'), join('bench', name)];
  const {status} = spawnSync(process.execPath, run, {stdio: ['ignore', 'inherit', 'inherit']});
  if (status !== 0) process.exitCode = 1;
}
