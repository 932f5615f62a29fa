import type {Page} from '@playwright/test';
import type {PhoneControls} from '../simulation/browser';
import {expect, REDUCED_MOTION, test} from './fixtures';
import {button, openMap, openMapAsAdmin, tapRoom, tapWithShakingThumb} from './mapHands';
import {listen, untilTouchesCount} from './screens';
import {allowAlerts, allowLivePosition, hurryTime} from './walkingPhone';

declare const phone: PhoneControls;

test.use(REDUCED_MOTION);
test.describe.configure({timeout: 300_000});

test('a student on floor 18 is led out to the field', async ({page, backend, signIn, picture}) => {
  await signIn('student');
  await allowLivePosition(page);
  await page.reload();
  await page.evaluate(() => phone.standAt('ORV-18-CORR-006'));
  await page.getByRole('button', {name: 'MapTab', exact: true}).click();
  await expect(page.getByRole('button', {name: 'Floor 18', pressed: true})).toBeVisible({
    timeout: 60_000,
  });
  await picture('evacuation-before');
  await button(page, 'Back').click();

  await alertAndEvacuate(page);
  await expect(page.getByRole('button', {name: 'Floor 18', pressed: true})).toBeVisible({
    timeout: 60_000,
  });
  await picture('evacuation-start');

  await page.evaluate(hurryTime, 8);
  await page.evaluate(() => phone.walkTo('ORV-2-EXIT-1', 'stairs'));
  // Without a distance: on the way there, a late position may bring the last turn back.
  await expect(page.getByText('Take the stairs to floor 2', {exact: true})).toBeVisible({
    timeout: 60_000,
  });
  const said = await whatIsSaidUntil(page, 2);
  expect(said).toEqual(['Take the stairs to floor 2']);
  // It begins on the way to the exit, and soon Wi-Fi may be back: the page itself looks out for it.
  const isSwitchingToGps = page.waitForFunction(
    () => /Switching to GPS|Now using GPS/.test(document.body.textContent),
    null,
    {timeout: 240_000},
  );
  await picture('evacuation-stairs');
  await expect(page.getByRole('button', {name: 'Floor 2', pressed: true})).toBeVisible({
    timeout: 120_000,
  });
  await picture('evacuation-floor-2');
  await isSwitchingToGps;
  await picture('evacuation-gps');
  await expect
    .poll(() => page.evaluate(() => phone.whereabouts().doing), {timeout: 90_000})
    .toBe('standing');
  await page.evaluate(() => phone.walkTo('OUT-FIELD'));
  await expect(page.getByText(/^You reached KVU Sports Field in/)).toBeVisible({timeout: 120_000});
  await picture('evacuation-arrival');
  await button(page, "I'm safe").click();
  await expect
    .poll(() => [...backend.state.alerts.byId.values()], {timeout: 60_000})
    .toMatchObject([{checkIn: {isSafe: true}, evacuation: {exitNodeId: 'ORV-2-EXIT-1'}}]);
});

test('a student takes the lift to a room', async ({page, signIn, picture}) => {
  await signIn('student');
  await allowLivePosition(page);
  await page.reload();
  await page.evaluate(() => phone.standAt('ORV-2-CORR-022'));
  await openMap(page);
  await expect(page.getByRole('button', {name: 'Floor 2', pressed: true})).toBeVisible({
    timeout: 60_000,
  });
  await button(page, 'Floor 17').click();
  await tapRoom(page, 'Room 1708', 17);
  await button(page, 'Route').click();
  await button(page, /^Start/).click();

  await page.evaluate(hurryTime, 4);
  await page.evaluate(() => phone.walkTo('Room 1708', 'lift'));
  await expect(page.getByText('Take the lift to floor 17')).toBeVisible({timeout: 60_000});
  expect(await whatIsSaidUntil(page, 17)).toEqual(['Take the lift to floor 17']);
  await picture('lift-ride');
  await expect(page.getByText("You've arrived at Room 1708")).toBeVisible({timeout: 60_000});
});

test('who never allowed anything sees the way out at once, and reads what is missing until they are found', async ({
  page,
  signIn,
  picture,
}) => {
  await signIn('student');
  await allowAlerts(page);
  await page.reload();
  const lastSaid = await listen(page);
  await page.evaluate(() => {
    phone.standAt('ORV-18-CORR-006');
    phone.location(false);
  });
  await alertAndEvacuate(page);
  await expect(button(page, 'Tap to find your position')).toBeVisible();
  await expect.poll(lastSaid).toBe('Tap to find your position');
  await expect(page.getByRole('dialog')).toBeHidden();
  await picture('evacuation-position-unknown');
  await button(page, 'Tap to find your position').click();
  await expect(button(page, 'Location is off. Turn it on.')).toBeVisible();
  await expect.poll(lastSaid).toBe('Location is off. Turn it on.');
  await picture('evacuation-location-off');
  await page.evaluate(() => phone.location(true));
  await expect(page.getByRole('button', {name: 'Floor 18', pressed: true})).toBeVisible({
    timeout: 60_000,
  });
  // The way to the stairs, whose line the map shows, and not only that there are stairs.
  await expect(page.getByText(/^Turn left in \d+ m$/)).toBeVisible();
  await picture('evacuation-position-found');
  await expect.poll(lastSaid).toMatch(TURN);
});

test('"Change route" goes through the exits, and the last one survives a restart', async ({
  page,
  signIn,
  picture,
}) => {
  await signIn('student');
  await allowLivePosition(page);
  await page.evaluate(
    route =>
      localStorage.setItem('phone/brookvane/emergency.routeDestination.sample-student', route),
    JSON.stringify(JSON.stringify({roomName: '17F Fire Exit Stairs 1', level: 17})),
  );
  await page.reload();
  await page.evaluate(() => phone.standAt('Room 1708'));
  await openMap(page);
  await expect(page.getByRole('button', {name: 'Floor 17', pressed: true})).toBeVisible({
    timeout: 60_000,
  });
  const exits: string[] = [];
  for (let i = 0; i < 3; i++) {
    await button(page, 'Change route').click();
    exits.push(await page.getByRole('status').innerText());
  }
  expect(new Set(exits).size).toBe(3);
  await picture('evacuation-exits');

  await page.reload();
  await page.evaluate(watchTurnsWhileLoading);
  await openMap(page);
  await expect(page.getByText(TURN)).toBeVisible();
  expect(await page.evaluate(() => document.body.dataset.turnWhileLoading)).toBeUndefined();
  await button(page, 'Back').click();
  const question = page.getByText(`End route to ${exits[2]}?`);
  await expect(question).toBeVisible();
  await untilTouchesCount(page);
  // "Change route" lies right under it.
  await button(page, 'Keep going').evaluate(tapWithShakingThumb);
  await button(page, 'Back').click();
  await expect(question).toBeVisible();
});

test('"Simulate walk" moves the dot along floor 17 and turns itself off', async ({
  page,
  signIn,
  picture,
}) => {
  await signIn('admin');
  await openMapAsAdmin(page);
  const openTools = async () => {
    await button(page, 'Map options').click();
    await button(page, 'Graph, GPS circles, walk, stairs').click();
  };
  const closeTools = () =>
    page.getByRole('dialog').getByRole('button', {name: 'Close', exact: true}).click();
  const walkSwitch = page.getByRole('switch', {name: 'Simulate walk'});

  await page.evaluate(hurryTime, 4);
  await openTools();
  await walkSwitch.click();
  await closeTools();
  await expect(page.getByRole('button', {name: 'Floor 17', pressed: true})).toBeVisible();
  await picture('simulated-walk');
  await openTools();
  await expect(walkSwitch).toBeChecked();
  await expect(walkSwitch).not.toBeChecked({timeout: 60_000});
});

const TURN = / in \d+ m$/;

/** A screen reader finds what the cover of a loading map hides: notes a turn that is there by then. */
function watchTurnsWhileLoading() {
  new MutationObserver(() => {
    const isLoading = document.querySelector('[aria-label="Loading the map"]') !== null;
    const turn = document.body.textContent.match(/\w+ in \d+ m/)?.[0];
    if (isLoading && turn) document.body.dataset.turnWhileLoading = turn;
  }).observe(document.body, {childList: true, subtree: true, characterData: true});
}

/** The instructions shown on stairs or in a lift, until the person is nearly at a level. */
function whatIsSaidUntil(page: Page, level: number): Promise<string[]> {
  return page.evaluate(async until => {
    const said = new Set<string>();
    for (;;) {
      const {doing, level: now} = phone.whereabouts();
      if (now === until) return [...said];
      const isChanging = doing === 'stairs' || doing === 'ride';
      const instructions =
        document.body.textContent?.match(/(Take the [a-z]+ to floor \d+|Turn [a-z]+)/g) ?? [];
      if (isChanging) for (const instruction of instructions) said.add(instruction);
      await new Promise(resolve => setTimeout(resolve, 500));
    }
  }, level);
}

async function alertAndEvacuate(page: Page) {
  await button(page, 'Open emergency egress').click();
  await button(page, 'Hold for two seconds to alert responders').focus();
  await page.keyboard.press('Enter');
  await button(page, 'Alert responders').click();
  await button(page, 'Life in danger').click();
  await button(page, 'Evacuate').click();
  await expect(button(page, 'Change route')).toBeVisible({timeout: 60_000});
}
