import {type Browser, chromium, type Page} from '@playwright/test';
import {SAMPLE_PASSWORD} from '../backend/accounts/sampleAccounts';
import {startServer} from '../backend/server';
import {button, openMap, tapRoom} from '../e2e/mapHands';
import {logIn, studentApp} from '../e2e/screens';
import {allowLivePosition, hurryTime} from '../e2e/walkingPhone';
import {buildWeb, WEB_ROOT} from '../scripts/buildWeb';
import {findChromium} from '../scripts/chromium.mjs';
import type {PhoneControls} from '../simulation/browser';

declare const phone: PhoneControls;

/** How long the student map works: our own part, without drawing. */
const ROUNDS = 7;
/** How many times faster than real the minutes of the walk pass. */
const WALK_SPEED = 8;
const FRAME_MILLISECONDS = 1000 / 60;
type Profile = {
  nodes: {id: number; callFrame: {url: string}; children?: number[]}[];
  samples?: number[];
  /** Microseconds since the sample before. */
  timeDeltas?: number[];
};
const ROOMS = ['17F Female Washroom 1', '17F Male Washroom 1'];

main();

async function main() {
  await buildWeb();
  const server = await startServer({webRoot: WEB_ROOT});
  const browser = await chromium.launch({
    executablePath: findChromium() ?? undefined,
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'],
  });
  const address = `http://localhost:${server.port}`;
  const page = await signedIn(browser, address);
  await benchTaps(page);
  await benchFrames(page);
  await benchMemory(await signedIn(browser, address, hurryTime));
  await browser.close();
  await server.close();
}

async function signedIn(browser: Browser, address: string, init?: (speed: number) => void) {
  const context = await browser.newContext({
    viewport: {width: 412, height: 892},
    hasTouch: true,
    reducedMotion: 'reduce',
  });
  const page = await context.newPage();
  // Functions that are sent to the page name themselves with this helper of the TypeScript runner.
  await page.addInitScript('globalThis.__name = named => named');
  if (init) await page.addInitScript(init, WALK_SPEED);
  await page.goto(address);
  await page.evaluate(() => localStorage.setItem('phone/offlinePacks/kvu_campus', '1'));
  await logIn(page, 'student@brookvane.test', SAMPLE_PASSWORD);
  await studentApp(page).waitFor();
  return page;
}

async function benchTaps(page: Page) {
  await openMap(page);
  await button(page, 'Not now').click();
  await button(page, 'Floor 17').click();
  const pins: number[] = [];
  const previews: number[] = [];
  for (let i = 0; i < ROUNDS; i++) {
    pins.push(await workOf(page, () => tapRoom(page, ROOMS[i % ROOMS.length], 17)));
    previews.push(await workOf(page, () => button(page, 'Route').click()));
    await button(page, 'Cancel').click();
    await button(page, 'Close').click();
  }
  console.log(`A tapped room has its pin after   ${median(pins)} ms of work`);
  console.log(`"Route" shows its preview after   ${median(previews)} ms of work`);
}

/** A walk on floor 17 with live position on, at its real pace. */
async function benchFrames(page: Page) {
  await openLiveMap(page);
  await page.evaluate(() => phone.walkTo('Room 1708'));
  const profile = await profileOf(page, () => page.waitForTimeout(15_000));
  console.log(
    `Of a frame, our own work takes    ${ownWorkPerFrame(profile).toFixed(1)} ms at most, but for 1 in 100`,
  );
}

/** The same for ten minutes, which pass faster. */
async function benchMemory(page: Page) {
  await openLiveMap(page);
  const devTools = await page.context().newCDPSession(page);
  const megabytes = async () => {
    await devTools.send('HeapProfiler.collectGarbage');
    return (await devTools.send('Runtime.getHeapUsage')).usedSize / 1e6;
  };
  const walk = async (minutes: number) => {
    for (let i = 0; i < minutes; i++) {
      await page.evaluate(room => phone.walkTo(room), i % 2 ? 'Room 1701' : 'Room 1708');
      await page.waitForTimeout(60_000 / WALK_SPEED);
    }
  };
  await walk(2);
  const before = await megabytes();
  await walk(10);
  const growth = (await megabytes()) - before;
  console.log(
    `Ten minutes of live position add  ${growth.toFixed(1)} MB to ${before.toFixed(0)} MB`,
  );
}

async function openLiveMap(page: Page) {
  await allowLivePosition(page);
  await page.reload();
  await page.evaluate(() => phone.standAt('Room 1701'));
  await openMap(page);
  await page.getByRole('button', {name: 'Floor 17', pressed: true}).waitFor();
}

/** Milliseconds that a tap keeps the page busy with our code, and with the map library for it. */
async function workOf(page: Page, tap: () => Promise<void>): Promise<number> {
  const profile = await profileOf(page, async () => {
    await tap();
    await page.waitForTimeout(1000);
  });
  return ownWork(profile).reduce((sum, {milliseconds}) => sum + milliseconds, 0);
}

async function profileOf(page: Page, action: () => Promise<void>): Promise<Profile> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Profiler.enable');
  await devTools.send('Profiler.start');
  await action();
  const {profile} = await devTools.send('Profiler.stop');
  await devTools.detach();
  return profile;
}

function ownWorkPerFrame(profile: Profile): number {
  const frames = new Map<number, number>();
  for (const {at, milliseconds} of ownWork(profile)) {
    const frame = Math.floor(at / FRAME_MILLISECONDS);
    frames.set(frame, (frames.get(frame) ?? 0) + milliseconds);
  }
  const sorted = [...frames.values()].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length * 0.99)];
}

/** The moments in which our code was running, or something that it had called. */
function ownWork({nodes, samples = [], timeDeltas = []}: Profile) {
  const own = new Set<number>();
  // Callers come before what they call.
  for (const {id, callFrame, children = []} of nodes) {
    if (/\/_expo\/(?!.*maplibre)/.test(callFrame.url)) own.add(id);
    if (own.has(id)) for (const child of children) own.add(child);
  }
  let at = 0;
  return samples.flatMap((id, i) => {
    const milliseconds = timeDeltas[i] / 1000;
    at += milliseconds;
    return own.has(id) ? [{at, milliseconds}] : [];
  });
}

const median = (times: number[]) => Math.round(times.sort((a, b) => a - b)[times.length >> 1]);
