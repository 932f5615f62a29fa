import {expect, test} from './fixtures';
import {openMap, tapRoom} from './mapHands';

test('the display stays on along a route, and only there', async ({page, signIn}) => {
  await page.addInitScript(() => {
    const held = {count: 0};
    Object.assign(globalThis, {held});
    const request = async () => {
      held.count += 1;
      return {
        release: async () => {
          held.count -= 1;
        },
      };
    };
    Object.defineProperty(navigator, 'wakeLock', {value: {request}});
  });
  const heldCount = () =>
    page.evaluate(() => (globalThis as never as {held: {count: number}}).held.count);
  await signIn('student');
  await openMap(page);
  await page.getByRole('button', {name: 'Not now'}).click();
  await page.getByRole('button', {name: 'Floor 17', exact: true}).click();
  await tapRoom(page, 'Room 1708', 17);
  await page.getByRole('button', {name: /^Route/}).click();
  expect(await heldCount()).toBe(0);
  await page.getByRole('button', {name: /^Start/}).click();
  await expect.poll(heldCount).toBe(1);
  await page.getByRole('button', {name: 'End route'}).first().click();
  await page.getByRole('dialog').getByRole('button', {name: /End/}).first().click();
  await expect.poll(heldCount).toBe(0);
});
