import {spawnSync} from 'node:child_process';
import {existsSync} from 'node:fs';
import {delimiter, join} from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The browser for the journeys: the one that CHROMIUM_PATH names, else one on PATH, else null. */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? '').split(delimiter);
  const found = folders.flatMap(folder => NAMES.map(name => join(folder, name)));
  return found.find(path => existsSync(path) && isWorking(path)) ?? null;
}

/** Some systems put a stand-in under the name, which only says where to get the browser. */
const isWorking = path => spawnSync(path, ['--version'], {stdio: 'ignore'}).status === 0;
