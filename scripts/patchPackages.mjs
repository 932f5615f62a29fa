// The last step of every installation.
import {spawnSync} from 'node:child_process';
import {rmSync} from 'node:fs';

const {status} = spawnSync('patch-package', ['--error-on-fail'], {
  stdio: 'inherit',
  shell: process.platform === 'win32',
});
if (status !== 0) {
  // npm has listed the packages as installed by now, and the next command would go on without the
  // patches.
  rmSync('node_modules/.package-lock.json', {force: true});
  process.exit(status ?? 1);
}
