import type {Page} from '@playwright/test';
import {bearingInDegrees, distanceInMetres, type Position} from '../src/building/geometry';
import {createRouteStore} from '../src/building/routes/routeState';
import {nodeLevel} from '../src/building/routes/routingGraph';
import {placeOnScreen} from '../src/map/kit/cameraHeight';
import type {MapCamera} from '../src/map/kit/MapView';
import {TOP_DOWN_2D_CAMERA} from '../src/map/scene/cameras';
import {findLabelPoint} from '../src/map/scene/rooms/floorLabelPoints';
import {expect} from './fixtures';
import {openMenu, tab, untilTouchesCount} from './screens';

// What hands do on the map that takes more than a press of a button.

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', {name, exact: true});

/** Taps three times on the same spot, whatever lies there by then. */
export async function tapWithShakingThumb(element: Element) {
  const {x, y, width, height} = element.getBoundingClientRect();
  for (let tap = 0; tap < 3; tap++) {
    const hit = document.elementFromPoint(x + width / 2, y + height / 2);
    hit?.dispatchEvent(new MouseEvent('click', {bubbles: true, cancelable: true, detail: 1}));
    await new Promise(done => setTimeout(done, 100));
  }
}

export async function openMap(page: Page) {
  await tab(page, 'MapTab').click();
  await expect(page.getByLabel('Loading the map')).toBeHidden({timeout: 30_000});
}

/** Only admins get the tools that walk the user by hand. */
export async function openMapAsAdmin(page: Page) {
  await openMenu(page);
  await button(page, 'View as Student').click();
  await openMap(page);
  await button(page, 'Not now').click();
}

export async function showPad(page: Page) {
  await button(page, 'Map options').click();
  await button(page, 'Graph, GPS circles, walk, stairs').click();
  await page.getByRole('tab', {name: 'D-pad'}).click();
  await page.getByRole('dialog').getByRole('button', {name: 'Close', exact: true}).click();
  // The readout tells nothing before the camera moves.
  await button(page, 'Recenter').click();
  await expect(page.getByText(/^lng /)).not.toContainText('lng 0.0');
}

/** Taps a room on the floor on screen, while the map rests where it opened. */
export async function tapRoom(page: Page, name: string, level: number) {
  const room = findLabelPoint(level, name);
  if (!room) throw new Error(`Floor ${level} has no room "${name}".`);
  await tapPlace(page, room.geometry.coordinates, 0, TOP_DOWN_2D_CAMERA);
}

/** Taps what stands at a height, as this camera sees it. */
export async function tapPlace(page: Page, at: Position, heightMetres: number, camera: MapCamera) {
  const {width, height} = page.viewportSize()!;
  const [x, y] = placeOnScreen(at, heightMetres, {...camera, viewHeight: height});
  await untilTouchesCount(page);
  await page.touchscreen.tap(width / 2 + x, height / 2 + y);
}

/**
 * Walks the user to a room with the pad, from one bend of the way to the next: in 2D, where the
 * camera readout says where they are.
 */
export async function walkTo(page: Page, roomName: string, onChangeOfFloor = async () => {}) {
  const {nodeIds, coordinates} = createRouteStore().getState().preview(roomName)!;
  const levels = nodeIds.map(nodeLevel);
  await showPad(page);
  for (let i = 0; i < nodeIds.length; i++) {
    if (i > 0 && levels[i] !== levels[i - 1]) {
      await onChangeOfFloor();
      while (levels[i + 1] !== levels[i]) i++;
      await button(page, `Floor ${levels[i]}`).click();
    }
    await walkToPoint(page, coordinates[i]);
  }
}

const STEP_METRES = 0.5;
const STEP_MILLISECONDS = 120;
const ARROWS = ['Walk forward', 'Walk right', 'Walk back', 'Walk left'];

async function walkToPoint(page: Page, point: Position) {
  for (let press = 0; press < 50; press++) {
    const {centre, heading} = await cameraReadout(page);
    const metres = distanceInMetres(centre, point);
    if (metres < STEP_METRES || (await hasArrived(page))) return;
    const quarters = Math.round((bearingInDegrees(centre, point) - heading) / 90);
    const arrow = button(page, ARROWS[((quarters % 4) + 4) % 4]);
    const steps = Math.floor(metres / STEP_METRES);
    // Nobody lets go at an exact moment: the last steps are single taps.
    if (steps > 2) await arrow.click({delay: (steps - 2) * STEP_MILLISECONDS});
    else await arrow.evaluate(tapAtOnce, steps);
    await page.waitForTimeout(STEP_MILLISECONDS);
  }
  throw new Error(`The way to ${point} is blocked.`);
}

const hasArrived = (page: Page) => page.getByText(/^You've arrived/).isVisible();

/** Walks on until the way ends, with the way ahead pointing up as the 3D camera shows it. */
export async function walkAhead(page: Page) {
  await button(page, 'Walk forward').hover();
  await page.mouse.down();
  await expect(page.getByText(/^You've arrived/)).toBeVisible({timeout: 60_000});
  await page.mouse.up();
}

/** So short that each tap is a single step, however slow the machine. */
function tapAtOnce(element: Element, taps: number) {
  for (let tap = 0; tap < taps; tap++) {
    for (const type of ['mousedown', 'mouseup']) {
      element.dispatchEvent(new MouseEvent(type, {bubbles: true, cancelable: true, button: 0}));
    }
  }
}

async function cameraReadout(page: Page): Promise<{centre: Position; heading: number}> {
  const text = await page.getByText(/^lng /).innerText();
  const [longitude, latitude, , , heading] = text.match(/-?[\d.]+/g)!.map(Number);
  return {centre: [longitude, latitude], heading};
}

/** Drags the map by some points, from its middle. */
export async function pan(page: Page, right: number, down: number) {
  const {width, height} = page.viewportSize()!;
  const [x, y] = [width / 2, height / 2];
  await untilTouchesCount(page);
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + right / 2, y + down / 2, {steps: 4});
  await page.mouse.move(x + right, y + down, {steps: 4});
  await page.mouse.up();
}
