import {randomUUID} from 'node:crypto';
import {readFileSync} from 'node:fs';
import type {FloorPlanVersion} from '../backend/floor-plans/floorPlanState';
import {addInvite} from '../backend/team/teamState';
import {expect, test} from './fixtures';
import {button} from './mapHands';
import {openMenu, openNotification, pasteCode, staffConsole, tab} from './screens';

test('somebody invited to the team comes into the console with the code', async ({
  page,
  context,
  backend,
  signIn,
  picture,
}) => {
  await signIn('super_admin');
  await openMenu(page);
  await button(page, /^Team/).click();
  await button(page, 'Invite someone').click();
  // Back closes the dialog that still fades in, and nothing below it.
  await page.goBack();
  await button(page, 'Invite someone').click();
  await button(page, 'About roles').click();
  await page.goBack();

  const colleague = backend.state.accounts.byId.get('sample-admin')!;
  const invited = {email: 'new@brookvane.test', role: 'dispatcher', code: '000000'} as const;
  addInvite(backend.state, invited, colleague);
  await page.getByLabel('Email').fill(invited.email);
  // The alert of a tapped notification comes first; the form waits as it was.
  await openNotification(page, randomUUID());
  await expect(page.getByText('This alert is no longer available.')).toBeVisible();
  await expect(page.getByLabel('Email')).toBeHidden();
  await page.goBack();
  await button(page, 'Send invite').click();
  await expect(page.getByText("There's already a pending invite for that email.")).toBeVisible();
  await expect(page.getByText(invited.email)).toBeVisible();

  await page.getByLabel('Email').fill('Student@brookvane.test');
  await button(page, 'Send invite').click();
  await expect(page.getByText('Invite sent to student@brookvane.test')).toBeVisible();
  await button(page, 'Done').click();
  await expect(page.getByText(/^Responder, expires in/)).toBeVisible();
  await picture('team');

  // Whoever is opened before a search is answered stays open, and never opens again by themselves.
  const search = backend.fault({path: '/admin/users', isHeld: true});
  await page.getByLabel('Search people').fill('student@');
  await button(page, /Joel Santos/).click();
  search.release();
  await expect(page.getByText('Students', {exact: true})).toBeVisible();
  await page.goBack();
  await button(page, 'Clear search').click();
  await expect(button(page, /Joel Santos/)).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // Who is about to alert responders must not be stopped by an invite.
  const invitee = await context.newPage();
  const lookup = backend.fault({path: '/invites/mine', isHeld: true});
  await signIn('student', invitee);
  await button(invitee, 'Open emergency egress').click();
  const headline = invitee.getByText('Ines Moreau invited you to join Brookvane as a Responder');
  const found = invitee.waitForResponse(/invites\/mine/);
  lookup.release();
  await found;
  await expect(invitee.getByText('Hold to alert responders')).toBeVisible();
  await expect(headline).toBeHidden();
  // The first visit asks for consent.
  await expect(invitee.getByRole('dialog')).toBeVisible();
  await invitee.goBack();
  await expect(invitee.getByRole('dialog')).toHaveCount(0);
  await invitee.goBack();
  await expect(headline).toBeVisible();

  const code = backend.lastCode('student@brookvane.test');
  await pasteCode(invitee, code === '123456' ? '654321' : '123456');
  await button(invitee, 'Accept').click();
  await expect(invitee.getByText("That code doesn't match. 4 tries left.")).toBeVisible();
  await pasteCode(invitee, code);
  // The browser sends a request again whose connection broke; by then the invite is used up.
  backend.fault({method: 'POST', path: '/invites/*', isCutOff: true, times: 1});
  await button(invitee, 'Accept').click();
  await expect(invitee.getByText("You're now a Responder")).toBeVisible();
  await button(invitee, 'Open the console').click();
  await expect(staffConsole(invitee)).toBeVisible();
  await openMenu(invitee);
  await expect(button(invitee, 'Log Out')).toBeVisible();
  await expect(button(invitee, /^(Team|Manage Maps)/)).toHaveCount(0);
});

const LAYERS = {
  'rooms.json': 'Rooms',
  'floor.json': 'Floor',
  'walls.json': 'Walls',
  'stair-treads.json': 'StairTreads',
  'nodes.json': 'Nodes',
  'edges.json': 'Edges',
};

const FILES = Object.entries(LAYERS).map(([name, layer]) => ({
  name,
  mimeType: 'application/json',
  buffer: readFileSync(`src/data/site/level17${layer}.json`),
}));

test('a floor plan is uploaded, overtaken, published and put back', async ({
  page,
  backend,
  signIn,
  picture,
}) => {
  const publishedAt = new Date().toISOString();
  const versions: FloorPlanVersion[] = [1, 2].map(version => ({version, publishedAt, files: {}}));
  backend.state.floorPlans.set('ORV-17', versions);
  await signIn('admin');
  await tab(page, 'Tools').click();
  await button(page, /^Import maps/).click();
  await page.getByText('Published version 2').click();

  const choose = async (files: typeof FILES) => {
    const chooser = page.waitForEvent('filechooser');
    await button(page, 'Choose files').click();
    await (await chooser).setFiles(files);
  };
  await choose(FILES.filter(({name}) => name !== 'nodes.json'));
  await expect(
    page.getByText('Missing nodes.json. Pick all six files of one level.'),
  ).toBeVisible();
  await choose(FILES);
  await button(page, 'Upload').click();
  await expect(page.getByText('Version 3 ready to publish')).toBeVisible();

  // Somebody else is quicker.
  versions.push({version: 4, publishedAt: null, files: {}});
  const question = page.getByRole('dialog');
  await button(page, 'Publish').click();
  await question.getByRole('button', {name: 'Publish'}).click();
  await expect(
    page.getByText('Someone else changed this floor. Reload and try again.'),
  ).toBeVisible();
  await picture('floor-plan-overtaken');
  await question.getByRole('button', {name: 'Cancel'}).click();
  // The list has loaded again by itself.
  await expect(page.getByText('Version 4 ready to publish')).toBeVisible();

  await choose(FILES);
  await button(page, 'Upload').click();
  await expect(page.getByText('Version 5 ready to publish')).toBeVisible();
  // The answers get lost, but not what was asked.
  const cut = backend.fault({method: 'POST', path: '/admin/floor-plans/*', isCutOff: true});
  await button(page, 'Publish').click();
  await question.getByRole('button', {name: 'Publish'}).click();
  await expect(page.getByText('Published version 5')).toHaveCount(2);
  await button(page, 'Restore version 1').click();
  await question.getByRole('button', {name: 'Restore'}).click();
  await expect(page.getByText('No connection. Check the internet and try again.')).toBeVisible();
  cut.release();
  await question.getByRole('button', {name: 'Restore'}).click();
  await expect(page.getByText('Published version 6')).toHaveCount(2);
  await picture('floor-plan-restored');
});

test('an alert reaches the staff, and a tapped notification opens it', async ({
  page,
  backend,
  signIn,
  picture,
}) => {
  await signIn('responder');
  await expect(staffConsole(page)).toBeVisible();
  await expect.poll(() => backend.sent('POST /users/me/push-token')).toHaveLength(1);
  const raiseAlert = async () => {
    const id = randomUUID();
    await fetch(`http://localhost:${backend.port}/api/alerts`, {
      method: 'POST',
      body: JSON.stringify({
        id,
        installId: 'a student',
        reporterName: null,
        urgency: 'red',
        at: [-38.2496, 15.1003],
        floorId: 'ORV-17',
        positionAccuracy: 4,
        nearestExitNodeId: null,
        raisedAt: new Date().toISOString(),
      }),
    });
    return id;
  };
  await raiseAlert();
  await expect(page.getByRole('status')).toHaveText('Life in danger, floor 17');

  // Another app is in front.
  await page.evaluate(() =>
    Object.defineProperty(document, 'visibilityState', {value: 'hidden', configurable: true}),
  );
  const alertId = await raiseAlert();
  await button(page, 'Notification: Life in danger, floor 17').click();
  await expect(page.getByRole('heading', {name: 'Alert', exact: true})).toBeVisible();
  await expect(page.getByText('Alert made')).toBeVisible();
  await picture('alert-from-notification');
  await page.goBack();
  await expect(page.getByText('Alert made')).toBeHidden();

  // Spelled otherwise, and with a floor that nobody knows; tapped twice, it is still one alert.
  for (const spelling of [alertId.toUpperCase(), alertId]) {
    await openNotification(page, spelling);
    await expect(page.getByText('Alert made')).toBeVisible();
  }
  await page.goBack();
  await expect(page.getByText('Alert made')).toBeHidden();
});
