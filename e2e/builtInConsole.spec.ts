import {expect, REDUCED_MOTION, test} from './fixtures';
import {button} from './mapHands';
import {studentApp, tab} from './screens';

test.use({...REDUCED_MOTION, deviceScaleFactor: 1});
test.describe.configure({timeout: 180_000});

test('an account without a role finds its way from the alerts to the map', async ({
  page,
  backend,
  signIn,
  picture,
}) => {
  await signIn(null);
  await tab(page, 'Alerts, 8 open').click();
  for (const text of ['Active · 8', '2 unanswered', 'Outliers · 4', 'By floor · 4']) {
    await expect(page.getByText(text, {exact: true})).toBeVisible();
  }
  await picture('console-alerts');

  await page.getByRole('button', {name: /^Floor 18/}).click();
  for (const chip of ['All 4', 'Red 2', 'Orange 1', 'Gold 1', 'Unanswered 1', 'Answered 2']) {
    await expect(button(page, chip)).toBeVisible();
  }
  await button(page, 'Assign').click();
  await page.getByRole('checkbox').first().click();
  await button(page, 'Done').click();
  await expect(page.getByText('Responders', {exact: true})).toBeVisible();
  await picture('console-floor');

  await page
    .getByRole('button', {name: /Room 1804/})
    .first()
    .click();
  await button(page, 'Show on map').click();
  const banner = page.getByText('near Room 1804').filter({visible: true});
  await expect(banner).toBeVisible({timeout: 60_000});
  await expect(button(page, 'Floor 18, 4 open alerts')).toHaveAttribute('aria-pressed', 'true');
  await expect(button(page, 'Floor 1, 1 open alert')).toBeVisible();
  await picture('console-map');

  // The alert stands in the middle: a tap beside it closes it, and one there opens it again.
  const {width, height} = page.viewportSize()!;
  await expect(async () => {
    await page.touchscreen.tap(width / 2 - 60, height / 2 + 120);
    await expect(banner).toBeHidden({timeout: 3000});
  }).toPass();
  await page.touchscreen.tap(width / 2, height / 2);
  await expect(banner).toBeVisible();

  await button(page, 'Switch to 3D').click();
  await expect(page.getByRole('switch', {name: 'Hide other floors'})).toBeVisible();
  await picture('console-map-3d');

  // Turned on its side, the phone still offers the way back to the hidden controls.
  const hideControls = page.getByRole('switch', {name: 'Hide controls'});
  await hideControls.click();
  await page.setViewportSize({width: 740, height: 360});
  await expect(hideControls).toBeInViewport({ratio: 1});
  await hideControls.click();
  await expect(button(page, 'Switch to 2D')).toBeVisible();

  expect(backend.state.requests.filter(({path}) => path.startsWith('/admin'))).toEqual([]);
});

test('no alert is only said when that is known and allowed', async ({
  page,
  backend,
  signIn,
  picture,
}) => {
  const outage = backend.fault({path: '/admin/alerts', status: 503});
  await signIn('dispatcher');
  await expect(page.getByLabel('Incidents: not known')).toBeVisible();
  await tab(page, 'Alerts').click();
  await expect(page.getByRole('alert').getByText("Couldn't load the alerts.")).toBeVisible();
  await expect(page.getByText(/No active alerts|0 active|Active · 0/)).toHaveCount(0);
  await picture('console-alerts-failed');
  outage.release();
  await button(page, 'Try again').click();
  await expect(page.getByText('No active alerts')).toBeVisible();

  backend.state.accounts.byId.get('sample-dispatcher')!.role = 'student';
  await expect(studentApp(page)).toBeVisible();
});
