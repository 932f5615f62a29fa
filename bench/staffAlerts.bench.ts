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
const POLLS = 5;
const POLL_MILLISECONDS = 10_000;

main();

async function main() {
  await buildWeb();
  const server = await startServer({webRoot: WEB_ROOT});
  raiseAlerts(server.state);
  const browser = await chromium.launch({executablePath: findChromium() ?? undefined});
  const context = await browser.newContext({
    viewport: {width: 412, height: 892},
    reducedMotion: 'reduce',
  });
  const page = await context.newPage();
  await page.goto(`http://localhost:${server.port}`);
  await page.evaluate(() => localStorage.setItem('phone/offlinePacks/kvu_campus', '1'));
  await logIn(page, 'dispatcher@brookvane.test', SAMPLE_PASSWORD);

  await button(page, `Alerts, 99+ open`).click();
  await page.getByText(`Active · ${OPEN_ALERTS}`).waitFor();
  await report(page, 'the alerts show');
  await page.getByRole('button', {name: /^Floor 18/}).click();
  await page.getByText('Latest').waitFor();
  await report(page, 'a floor shows');
  await browser.close();
  await server.close();
}

function raiseAlerts({alerts, clock}: Awaited<ReturnType<typeof startServer>>['state']) {
  const urgencies = ['red', 'orange', 'yellow'] as const;
  for (let i = 0; i < OPEN_ALERTS; i++) {
    const room = ROOM_POIS[i % ROOM_POIS.length]!;
    const raisedAt = new Date(clock.now() - i * 20_000).toISOString();
    const report = {
      id: `alert-${i}`,
      installId: `phone-${i}`,
      reporterName: null,
      urgency: urgencies[i % urgencies.length]!,
      at: room.center,
      floorId: `ORV-${room.level}`,
      positionAccuracy: 4,
      nearestExitNodeId: null,
      raisedAt,
    };
    addAlert(alerts, report, null, raisedAt);
  }
}

/** In time of the processor, so that other work of the machine doesn't count. */
async function report(page: Page, where: string) {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Performance.enable', {timeDomain: 'threadTicks'});
  const workSeconds = async () => {
    const {metrics} = await devTools.send('Performance.getMetrics');
    return metrics.find(({name}) => name === 'TaskDuration')!.value;
  };
  const times: number[] = [];
  for (let i = 0; i < POLLS; i++) {
    const before = await workSeconds();
    await page.waitForTimeout(POLL_MILLISECONDS);
    times.push(1000 * ((await workSeconds()) - before));
  }
  await devTools.detach();
  const median = times.sort((a, b) => a - b)[POLLS >> 1]!;
  console.log(`While ${where}, a poll keeps the interface busy for ${median.toFixed(1)} ms`);
}
