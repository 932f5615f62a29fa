import {chromium, type Page} from '@playwright/test';
import {SAMPLE_PASSWORD} from '../backend/accounts/sampleAccounts';
import {addAlert} from '../backend/alerts/alertState';
import {startServer} from '../backend/server';
import {button} from '../e2e/mapHands';
import {logIn} from '../e2e/screens';
import {buildWeb, WEB_ROOT} from '../scripts/buildWeb';
import {findChromium} from '../scripts/chromium.mjs';
import {ROOM_POIS} from '../src/building/roomDirectory';

/** How long the console holds still for a poll, with a building full of people who need help. */
const OPEN_ALERTS = 500;
const URGENCIES = ['red', 'orange', 'yellow'] as const;
const POLLS = 7;
const POLL_MILLISECONDS = 10_000;

main();

async function main() {
  await buildWeb();
  const server = await startServer({webRoot: WEB_ROOT});
  for (let i = 0; i < OPEN_ALERTS; i++) raiseAlert(server.state, i);
  const browser = await chromium.launch({executablePath: findChromium() ?? undefined});
  const context = await browser.newContext({
    viewport: {width: 412, height: 892},
    reducedMotion: 'reduce',
  });
  const page = await context.newPage();
  // Functions that are sent to the page name themselves with this helper of the TypeScript runner.
  await page.addInitScript('globalThis.__name = named => named');
  await page.goto(`http://localhost:${server.port}`);
  await page.evaluate(() => localStorage.setItem('phone/offlinePacks/kvu_campus', '1'));
  await logIn(page, 'dispatcher@brookvane.test', SAMPLE_PASSWORD);

  await button(page, `Alerts, 99+ open`).click();
  await page.getByText(`Active · ${OPEN_ALERTS}`).waitFor();
  await report(page, server.state, 'the alerts show');
  await page.getByRole('button', {name: /^Floor 18/}).click();
  await page.getByText('Latest').waitFor();
  await report(page, server.state, 'a floor shows');
  await browser.close();
  await server.close();
}

type BackendState = Awaited<ReturnType<typeof startServer>>['state'];

function raiseAlert({alerts, clock}: BackendState, number: number) {
  const room = ROOM_POIS[number % ROOM_POIS.length]!;
  const raisedAt = new Date(clock.now() - number * 20_000).toISOString();
  const report = {
    id: `alert-${number}`,
    installId: `phone-${number}`,
    reporterName: null,
    urgency: URGENCIES[number % URGENCIES.length]!,
    at: room.center,
    floorId: `ORV-${room.level}`,
    positionAccuracy: 4,
    nearestExitNodeId: null,
    raisedAt,
  };
  addAlert(alerts, report, null, raisedAt);
}

async function report(page: Page, state: BackendState, where: string) {
  const times: number[] = [];
  for (let i = 0; i < POLLS; i++) {
    // Something is new in every answer.
    raiseAlert(state, state.alerts.byId.size);
    times.push(await page.evaluate(longestWait, POLL_MILLISECONDS));
  }
  const [best = 0] = times.sort((a, b) => a - b);
  const median = times[POLLS >> 1] ?? 0;
  console.log(
    `While ${where}, a poll keeps a tap waiting for ${median.toFixed(0)} ms, at best ${best.toFixed(0)} ms`,
  );
}

/** The longest time in which the page reacted to nothing. */
async function longestWait(milliseconds: number): Promise<number> {
  const end = performance.now() + milliseconds;
  let longest = 0;
  for (let last = performance.now(); last < end; ) {
    await new Promise(resolve => setTimeout(resolve));
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
  }
  return longest;
}
