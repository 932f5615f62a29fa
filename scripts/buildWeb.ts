import {spawn} from 'node:child_process';
import {createHash} from 'node:crypto';
import {
  existsSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import {join} from 'node:path';
import {copyMapWorker} from './copyMapWorker';

export const WEB_ROOT = 'dist';

const STAMP = join(WEB_ROOT, 'sources.txt');
const SOURCES = [
  'src',
  'simulation',
  'assets',
  'public',
  'index.ts',
  'app.config.js',
  'babel.config.js',
  'scripts/singleIconImports.js',
  'metro.config.js',
  'package-lock.json',
  '.env',
  '.env.local',
];

/** Builds the web app into dist/, unless dist/ comes from these very sources. */
export async function buildWeb() {
  copyMapWorker();
  const sources = hashOfSources();
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === sources) return;
  console.log('Building the app …');
  // Built aside and moved, so that a failed build leaves the last good one.
  const fresh = join('build', `web-${process.pid}`);
  await expo(['export', '-p', 'web', '--output-dir', fresh]);
  writeFileSync(join(fresh, 'sources.txt'), sources);
  rmSync(WEB_ROOT, {recursive: true, force: true});
  renameSync(fresh, WEB_ROOT);
}

/** Runs one of Expo's commands; its output shows only when it fails. */
export function expo(args: string[], cwd = '.'): Promise<void> {
  return new Promise((resolve, reject) => {
    const child = spawn(
      process.execPath,
      [join(process.cwd(), 'node_modules/expo/bin/cli'), ...args],
      {
        cwd,
        env: {...process.env, CI: '1', EXPO_NO_TELEMETRY: '1'},
        stdio: ['ignore', 'pipe', 'pipe'],
      },
    );
    let output = '';
    const keep = (chunk: Buffer) => {
      output += chunk;
    };
    child.stdout.on('data', keep);
    child.stderr.on('data', keep);
    child.on('error', reject);
    child.on('close', status => {
      if (status === 0) resolve();
      else reject(new Error(`expo ${args.join(' ')} failed:\n${output}`));
    });
  });
}

function hashOfSources(): string {
  const hash = createHash('sha256');
  for (const file of SOURCES.flatMap(filesUnder))
    hash.update(`${file}\0`).update(readFileSync(file));
  for (const name of Object.keys(process.env).sort()) {
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${process.env[name]}\0`);
  }
  return hash.digest('hex');
}

function filesUnder(path: string): string[] {
  if (!existsSync(path)) return [];
  if (!statSync(path).isDirectory()) return /\.test\.tsx?$/.test(path) ? [] : [path];
  return readdirSync(path)
    .sort()
    .flatMap(name => filesUnder(join(path, name)));
}
