import {cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync} from 'node:fs';
import {tmpdir} from 'node:os';
import {join, resolve} from 'node:path';
import {expo} from './buildWeb';

main().catch(error => {
  console.error(error.message);
  process.exitCode = 1;
});

/**
 * Makes what the phone app is built from: the bundle, which fails on a browser-only import, and the
 * Android project, which fails on a wrong plug-in.
 */
async function main() {
  await Promise.all([
    expo(['export', '-p', 'android', '--output-dir', join('build', 'android')]),
    generateProject(),
  ]);
  console.log('The phone bundle builds, and the Android project can be generated.');
}

/** In a copy of the configuration, without anybody's settings: generating writes into its folder. */
async function generateProject() {
  delete process.env.GOOGLE_SERVICES_FILE;
  const project = mkdtempSync(join(tmpdir(), 'brookvane-android-'));
  try {
    for (const name of ['package.json', 'app.config.js', 'plugins', 'assets']) {
      cpSync(name, join(project, name), {recursive: true});
    }
    symlinkSync(resolve('node_modules'), join(project, 'node_modules'), 'junction');
    await expo(['prebuild', '-p', 'android', '--no-install'], project);
    const manifest = join(project, 'android/app/src/main/AndroidManifest.xml');
    if (!readFileSync(manifest, 'utf8').includes('<application')) {
      throw new Error('The Android project describes no app.');
    }
  } finally {
    rmSync(project, {recursive: true, force: true});
  }
}
