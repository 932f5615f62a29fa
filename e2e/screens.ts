import {expect, type Page} from '@playwright/test';

// How journeys recognise where they are. When a screen changes, this changes with it.

export const loginScreen = (page: Page) => page.getByText('Please sign in to continue');
export const studentApp = (page: Page) => tab(page, 'MapTab');
export const staffConsole = (page: Page) => tab(page, 'Dashboard');

/** As a sheet opens or closes, touches count for nothing. Nobody aims so fast, but a journey does. */
export const untilTouchesCount = (page: Page) =>
  expect(page.getByTestId('touchShield')).toHaveCount(0);

/** A tab of the bar, by its route's name. */
export const tab = (page: Page, name: string) => page.getByRole('button', {name, exact: true});

export const openMenu = (page: Page) => tab(page, 'User').or(tab(page, 'Account')).click();

export async function logOut(page: Page) {
  await openMenu(page);
  await page.getByRole('button', {name: 'Log Out', exact: true}).click();
  await page.getByRole('button', {name: 'Log out', exact: true}).click();
}

export async function logIn(page: Page, email: string, password: string) {
  await page.getByPlaceholder('Email').fill(email);
  await page.getByPlaceholder('Password').fill(password);
  await page.getByRole('button', {name: 'Log In'}).click();
}

/** Taps the first box, whatever it holds, and pastes, as people do with a code from their mail. */
export async function pasteCode(page: Page, code: string) {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.evaluate(text => navigator.clipboard.writeText(text), code);
  await page.getByLabel('Code digit 1').click();
  await page.keyboard.press('ControlOrMeta+v');
}

export const codeInBoxes = (page: Page) =>
  page
    .getByLabel(/^Code digit/)
    .evaluateAll(boxes => boxes.map(box => (box as HTMLInputElement).value).join(''));

/** Answers the dialog in which the simulated phone asks for the Google account. */
export async function signInWithGoogle(page: Page, email: string) {
  page.once('dialog', dialog => dialog.accept(email));
  await page.getByRole('button', {name: 'Sign in with Google'}).click();
}

/** Gives what a screen reader was last asked to say, from now on. */
export async function listen(page: Page) {
  await page.evaluate(() => {
    const ariaNotify = (text: string) => {
      document.body.dataset.lastSaid = text;
    };
    Object.assign(document, {ariaNotify});
  });
  return () => page.evaluate(() => document.body.dataset.lastSaid);
}

/** A tap on what the system shows for an alert, here with a floor that nobody knows. */
export const openNotification = (page: Page, alertId: string) =>
  page.evaluate(id => {
    const {phone} = window as unknown as {phone: {openPush: (message: object) => void}};
    phone.openPush({title: null, data: {alertId: id, floorId: 'basement'}});
  }, alertId);
