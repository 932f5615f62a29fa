import {spawn} from 'node:child_process';
import {countTests} from './countTests';

/**
 * Everything that must hold. What needs no browser runs at the same time; the journeys measure time
 * and get the machine to themselves. The last line sums up.
 */
const TOGETHER = ['check', 'unit', 'phone', 'phone:test'];
const ALONE = ['journeys'];

main();

async function main() {
  const parts = await Promise.all(TOGETHER.map(name => runPart(name)));
  for (const name of ALONE) parts.push(await runPart(name));

  const failed = parts.filter(part => !part.isGood).map(part => part.name);
  if (failed.length > 0)
    console.log(`\nFailed: ${failed.map(name => `npm run ${name}`).join(', ')}`);
  const sum = (key: 'passedCount' | 'failedCount') => parts.reduce((n, part) => n + part[key], 0);
  console.log(`\n${sum('passedCount')} passed, ${sum('failedCount')} failed`);
  process.exitCode = failed.length > 0 ? 1 : 0;
}

/** Runs one npm script and prints its output in one piece when it is done. */
async function runPart(name: string) {
  const startedAt = Date.now();
  const {status, output} = await new Promise<{status: number | null; output: string}>(resolve => {
    // Without the hook that installs what is missing: that was done before, and can't run in parallel.
    const child = spawn('npm', ['run', '--silent', '--ignore-scripts', name], {
      stdio: ['ignore', 'pipe', 'pipe'],
      shell: process.platform === 'win32',
    });
    let output = '';
    const keep = (chunk: Buffer) => {
      output += chunk;
    };
    child.stdout.on('data', keep);
    child.stderr.on('data', keep);
    child.on('error', error => resolve({status: 1, output: String(error)}));
    child.on('close', status => resolve({status, output}));
  });
  const isGood = status === 0;
  const seconds = ((Date.now() - startedAt) / 1000).toFixed(1);
  console.log(`\n── ${name}: ${isGood ? 'good' : 'FAILED'}, ${seconds} s\n${output.trim()}`);
  return {name, isGood, ...countTests(output, isGood)};
}
