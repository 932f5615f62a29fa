import {mkdirSync} from 'node:fs';
import {join} from 'node:path';
import {chromium} from '@playwright/test';
import {findChromium} from '../scripts/chromium.mjs';
import {addressOfSettings, type SceneSettings} from './sceneSettings';

const LEVELS = [1, 2, 17, 18, 19, 20, 21];

const SHOTS: Record<string, Partial<SceneSettings>> = Object.fromEntries(
  LEVELS.flatMap(level => [
    [`2d-${level}`, {level}],
    [`3d-${level}`, {level, is3D: true}],
  ]),
);

/** Draws maps without a graphics card. */
export const WEBGL_ARGUMENTS = [
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  '--ignore-gpu-blocklist',
];

export async function takeScreenshots(
  address: string,
  folder: string,
  shots: Record<string, Partial<SceneSettings>> = SHOTS,
) {
  mkdirSync(folder, {recursive: true});
  const browser = await chromium.launch({
    executablePath: findChromium() ?? undefined,
    args: WEBGL_ARGUMENTS,
  });
  const page = await browser.newPage({
    viewport: {width: 412, height: 892},
    deviceScaleFactor: 2,
  });
  const faults: string[] = [];
  page.on('pageerror', error => faults.push(error.message));
  page.on('console', message => message.type() === 'error' && faults.push(message.text()));
  for (const [name, settings] of Object.entries(shots)) {
    await page.goto(`${address}/${addressOfSettings({areSwitchesShown: false, ...settings})}`);
    await page.waitForFunction('window.isSceneDrawn', null, {timeout: 60_000});
    // Names fade in once the floor is drawn.
    await page.waitForTimeout(600);
    await page.screenshot({path: join(folder, `${name}.png`)});
  }
  await browser.close();
  if (faults.length > 0) throw new Error(`The scene's page failed:\n${faults.join('\n')}`);
}
