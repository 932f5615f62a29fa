import {expect, test} from './fixtures';
import {tab} from './screens';

test('the assistant leads to a room, and catches an emergency', async ({
  page,
  signIn,
  backend,
  picture,
}) => {
  await signIn('student');
  await tab(page, 'AI').click();
  await picture('assistant-empty');
  await page.getByRole('button', {name: 'Where is the library?'}).click();
  await expect(page.getByText('Floor 19 · Library')).toBeVisible();
  await expect(page.getByText('19 left today')).toBeVisible();
  await picture('assistant-room');

  await page.getByRole('textbox', {name: 'Ask about the building'}).fill('There is smoke');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Are you in an emergency?')).toBeVisible();
  await expect(page.getByText('19 left today')).toBeVisible();
  expect(backend.sent('POST /assistant/resolve')).toHaveLength(1);
  await picture('assistant-emergency');

  await page.getByRole('button', {name: 'Take me to Quillmere AI Library'}).click();
  await expect(page.getByRole('button', {name: 'Floor 19', pressed: true})).toBeVisible();
  await expect(page.getByText('Quillmere AI Library')).not.toHaveCount(0);
});
