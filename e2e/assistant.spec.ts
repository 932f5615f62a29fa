import type {PhoneControls} from '../simulation/browser';
import {expect, test} from './fixtures';
import {button} from './mapHands';
import {listen, tab} from './screens';
import {allowLivePosition} from './walkingPhone';

declare const phone: PhoneControls;

test('the assistant leads to a room, and catches an emergency', async ({
  page,
  signIn,
  backend,
  picture,
}) => {
  await signIn('student');
  await allowLivePosition(page);
  await page.reload();
  await page.evaluate(() => phone.standAt('ORV-18-CORR-006'));
  const lastSaid = await listen(page);
  await tab(page, 'AI').click();
  await picture('assistant-empty');
  await page.getByRole('button', {name: 'Where is the library?'}).click();
  await expect(page.getByText('Floor 19 · Library')).toBeVisible();
  await expect.poll(lastSaid).toMatch(/ Quillmere AI Library, floor 19$/);
  await expect(page.getByText('19 left today')).toBeVisible();
  await picture('assistant-room');

  const field = page.getByRole('textbox', {name: 'Ask about the building'});
  await field.fill('There is smoke');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Are you in an emergency?')).toBeVisible();
  await expect.poll(lastSaid).toMatch(/^Are you in an emergency\? /);
  await expect(page.getByText('19 left today')).toBeVisible();
  expect(backend.sent('POST /assistant/resolve')).toHaveLength(1);
  await picture('assistant-emergency');

  // A long question on a small phone leaves the way out in reach.
  const largeScreen = page.viewportSize()!;
  await page.setViewportSize({width: 360, height: 640});
  await field.fill('Where do I go with my documents? '.repeat(5));
  const top = async (name: string) => (await button(page, name).boundingBox())!.y;
  await expect
    .poll(async () => (await top('New chat')) - (await top('Nearest exit')))
    .toBeGreaterThan(48);
  await picture('assistant-long-question');
  await field.fill('');

  // In a wide window, too, the way to a new chat ends where the field does.
  await page.setViewportSize({width: 1000, height: 892});
  const right = async (name: string) => {
    const {x, width} = (await button(page, name).boundingBox())!;
    return x + width;
  };
  await expect.poll(async () => (await right('New chat')) - (await right('Send'))).toBeLessThan(20);
  await picture('assistant-wide');
  await page.setViewportSize(largeScreen);

  await page.getByRole('button', {name: 'Take me to Quillmere AI Library'}).click();
  await expect(page.getByRole('button', {name: 'Floor 19', pressed: true})).toBeVisible();
  await expect(page.getByText('Quillmere AI Library')).not.toHaveCount(0);
  await button(page, 'Back').click();

  await button(page, 'Nearest exit').click();
  await expect(button(page, 'Floor 18')).toHaveAttribute('aria-pressed', 'true', {timeout: 60_000});
  // Only an emergency's route, which keeps to the stairs, can be changed to another way out.
  await expect(button(page, 'Change route')).toBeVisible();
  await picture('assistant-exit');
});

test('a second tap on "Send" does not take the question back', async ({page, signIn, backend}) => {
  const answer = backend.fault({path: '/assistant/resolve', isHeld: true});
  await signIn('student');
  await tab(page, 'AI').click();
  await page.getByRole('textbox', {name: 'Ask about the building'}).fill('Where is the library?');
  await button(page, 'Send').evaluate(async (send: HTMLElement) => {
    send.click();
    await new Promise(resolve => setTimeout(resolve, 50));
    send.click();
  });
  answer.release();
  await expect(page.getByText('Floor 19 · Library')).toBeVisible();
});
