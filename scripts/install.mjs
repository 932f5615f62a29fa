// Runs before the other commands and does nothing when all is there. Uses nothing but Node.js.
import {spawnSync} from 'node:child_process';
import {existsSync, readdirSync, readFileSync, statSync} from 'node:fs';
import {findChromium} from './chromium.mjs';

const INSTALLED = 'node_modules/.package-lock.json';
const aptEnvironment = {...process.env, DEBIAN_FRONTEND: 'noninteractive'};

if (!arePackagesInstalled()) run('npm', ['ci', '--no-audit', '--no-fund']);
if (process.argv.includes('--browser') && !findChromium()) await installChromium();

/** Compares what npm installed last with what the lock file asks for, and looks for newer patches. */
function arePackagesInstalled() {
  const installed = packagesIn(INSTALLED);
  return (
    installed !== null &&
    readdirSync('patches').every(
      name => !name.endsWith('.patch') || changedAt(`patches/${name}`) < changedAt(INSTALLED),
    ) &&
    Object.entries(packagesIn('package-lock.json') ?? {}).every(
      ([path, {version, optional, devOptional}]) =>
        path === '' || optional || devOptional || installed[path]?.version === version,
    )
  );
}

function changedAt(file) {
  return statSync(file).mtimeMs;
}

function packagesIn(file) {
  return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : null;
}

async function installChromium() {
  const isRoot = process.getuid?.() === 0;
  if (isRoot && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium for the journeys …');
    const apt = args => spawnSync('apt-get', args, {stdio: 'ignore', env: aptEnvironment});
    apt(['update']);
    apt(['install', '-y', '--no-install-recommends', 'chromium']);
    if (findChromium()) return;
  }
  const {chromium} = await import('@playwright/test');
  if (existsSync(chromium.executablePath())) return;
  run('npx', ['playwright', 'install', ...(isRoot ? ['--with-deps'] : []), 'chromium']);
}

function run(command, args) {
  const {status} = spawnSync(command, args, {
    stdio: ['ignore', 'inherit', 'inherit'],
    shell: process.platform === 'win32',
  });
  if (status !== 0) process.exit(status ?? 1);
}
