import {expect, test} from './fixtures';
import {tab} from './screens';

test('a student finds a room by its kind, and again among the recent ones', async ({
  page,
  signIn,
  picture,
}) => {
  await signIn('student');
  await tab(page, 'Search').click();
  const field = page.getByRole('textbox', {name: 'Search rooms'});
  await field.fill('zzz');
  await expect(page.getByText('No matches for “zzz”')).toBeVisible();
  await picture('search-nothing');
  await page.getByRole('button', {name: 'Clear search'}).click();

  await page.getByRole('button', {name: 'Labs', exact: true}).click();
  await expect(field).toHaveValue('Labs');
  await expect(page.getByRole('heading', {name: 'Floor 18 · 15'})).toBeVisible();
  await picture('search-labs');
  const lowest = page.getByRole('button', {name: 'Web & Mobile Lab, floor 18'});
  await lowest.click();
  await page.getByRole('button', {name: 'Not now'}).click();
  await expect(page.getByRole('button', {name: 'Floor 18', pressed: true})).toBeVisible();
  await expect(page.getByRole('button', {name: 'Route'})).toBeVisible();

  await page.getByRole('button', {name: 'Back'}).click();
  await expect(lowest).toBeInViewport();
  await field.fill('classroom');
  await expect(page.getByRole('button', {name: 'Room 1701, floor 17'})).toBeInViewport();
  await page.getByRole('button', {name: 'Clear search'}).click();
  await expect(page.getByRole('button', {name: /Web & Mobile Lab.*Floor 18/})).toBeVisible();
  await picture('search-browse');
});
