import {expect, REDUCED_MOTION, test} from './fixtures';
import {
  button,
  openMap,
  openMapAsAdmin,
  pan,
  showPad,
  tapRoom,
  walkAhead,
  walkTo,
} from './mapHands';

// The map is drawn without a graphics card here: a quarter of the pixels takes a quarter of the time.
test.use({deviceScaleFactor: 1});
test.describe.configure({timeout: 180_000});

test.describe('the student map', () => {
  test.use(REDUCED_MOTION);

  test('leads to a room on another floor', async ({page, signIn, picture}) => {
    await signIn('admin');
    await openMapAsAdmin(page);
    await button(page, 'Floor 17').click();
    await tapRoom(page, 'Room 1708', 17);
    await picture('map-room');
    await button(page, 'Route').click();
    await expect(button(page, /^Start/)).toBeVisible();
    await picture('map-preview');
    await button(page, /^Start/).click();
    await expect(page.getByText(/^Turn left in \d+ m$/)).toBeVisible();
    await picture('map-route');

    await walkTo(page, 'Room 1708', async () => {
      await expect(page.getByText('Take the lift to floor 17')).toBeVisible();
      await picture('map-lift');
    });
    await expect(page.getByText("You've arrived at Room 1708")).toBeVisible();
    await picture('map-arrival');
    await button(page, 'Done').click();
    await expect(button(page, 'Route')).toBeHidden();
    await button(page, 'Back').click();
    await expect(button(page, 'Map options')).toBeHidden();
  });

  test('leads along a floor in 3D', async ({page, signIn, picture}) => {
    await page.addInitScript(watchDisplay);
    await signIn('admin');
    await openMapAsAdmin(page);
    await button(page, 'Floor 17').click();
    await tapRoom(page, 'Room 1708', 17);
    await expect(button(page, 'Route')).toBeVisible();
    await button(page, 'Switch to 3D').click();
    await showPad(page);
    // With the pad on, the user goes along to the floor that is tapped.
    await button(page, 'Floor 17').click();
    await picture('map-3d-floor');
    await button(page, 'Route').click();
    await picture('map-3d-preview');
    await button(page, /^Start/).click();
    await expect(button(page, 'Switch to 2D')).toBeVisible();
    await picture('map-3d-route');
    await walkAhead(page);
    await expect(page.getByText("You've arrived at Room 1708")).toBeVisible();
    // Nobody may look at the phone again for an hour.
    await expect(page.locator('[data-display="off"]')).toBeAttached();
    await picture('map-3d-arrival');
    await button(page, 'Done').click();
    await expect(button(page, 'Done')).toBeHidden();
    await button(page, 'Back').click();
    await expect(button(page, 'Map options')).toBeHidden();
  });

  test('keeps the display on along a route, and asks before it is left behind', async ({
    page,
    signIn,
    picture,
  }) => {
    await page.addInitScript(watchDisplay);
    await signIn('student');
    await openMap(page);
    await button(page, 'Not now').click();
    await button(page, 'Floor 17').click();
    await tapRoom(page, 'Room 1708', 17);
    await button(page, 'Route').click();
    await button(page, /^Start/).click();
    await expect(page.getByText('This route starts at the main entrance')).toBeVisible();
    await expect(page.locator('[data-display="on"]')).toBeAttached();
    await button(page, 'Back').click();
    await expect(page.getByText('End route to Room 1708?')).toBeVisible();
    await picture('map-end-route');
    await button(page, 'Keep going').click();
    await expect(page.getByText('End route to Room 1708?')).toBeHidden();

    const driftMark = page.getByText('!', {exact: true}).last();
    await pan(page, 60, 80);
    await expect(driftMark).toBeVisible();
    await picture('map-drifted');
    await button(page, 'Recenter').click();
    await expect(driftMark).toBeHidden();

    await button(page, 'Back').click();
    await button(page, 'End route').last().click();
    await expect(page.locator('[data-display="on"]')).not.toBeAttached();
    await expect(button(page, 'Map options')).toBeHidden();
  });

  test('says where no way leads', async ({page, signIn}) => {
    await signIn('student');
    await openMap(page);
    await button(page, 'Not now').click();
    await tapRoom(page, '1F Driveway', 1);
    await expect(button(page, 'No route found')).toBeDisabled();
    await button(page, 'Floor 17').click();
    await tapRoom(page, '17F Restricted Area 2', 17);
    await expect(button(page, 'Restricted area')).toBeDisabled();
  });
});

test('nothing hides on a small phone', async ({page, signIn, picture}) => {
  await page.setViewportSize({width: 360, height: 640});
  await signIn('student');
  await openMap(page);
  await button(page, 'Not now').click();
  await button(page, 'Floor 17').click();
  await tapRoom(page, 'Room 1713', 17);
  await expect(button(page, 'Route')).toBeVisible();
  await picture('map-small-room');
  await button(page, 'Route').click();
  await picture('map-small-preview');
  // A thumb that misses "Start" by a hair can try again.
  const {x, y} = (await button(page, /^Start/).boundingBox())!;
  await page.touchscreen.tap(x + 100, y - 7);
  await page.waitForTimeout(500);
  await button(page, /^Start/).click();
  await picture('map-small-route');
  await button(page, 'Map options').click();
  await picture('map-small-options');
});

/** Marks the page for as long as the app keeps the display on. */
function watchDisplay() {
  const mark = (state: string) => {
    document.documentElement.dataset.display = state;
  };
  const request = async () => {
    mark('on');
    return {release: async () => mark('off')};
  };
  Object.defineProperty(navigator, 'wakeLock', {value: {request}});
}
