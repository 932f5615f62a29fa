import {SAMPLE_PASSWORD} from '../backend/accounts/sampleAccounts';
import {expect, REDUCED_MOTION, test} from './fixtures';
import {
  codeInBoxes,
  logIn,
  loginScreen,
  logOut,
  openMenu,
  pasteCode,
  signInWithGoogle,
  staffConsole,
  studentApp,
} from './screens';

const NOTHING_ON_THE_PHONE = {cookies: [], origins: []};

for (const [motion, settings] of [
  ['', {}],
  [' (with motion reduced)', REDUCED_MOTION],
] as const) {
  test.describe(`both apps${motion}`, () => {
    test.use(settings);

    for (const account of [
      {who: 'a student', email: 'student@brookvane.test', app: studentApp},
      {who: 'a responder', email: 'responder@brookvane.test', app: staffConsole},
      {
        who: 'a responder who looks at the student app',
        email: 'responder@brookvane.test',
        app: studentApp,
        isVisitor: true,
      },
    ]) {
      test(`${account.who} finds the same app after a restart, and leaves nothing behind`, async ({
        page,
      }) => {
        await page.goto('/');
        await logIn(page, account.email, SAMPLE_PASSWORD);
        if (account.isVisitor) {
          await openMenu(page);
          await page.getByRole('button', {name: 'View as Student'}).click();
        }
        await expect(account.app(page)).toBeVisible();
        await page.reload();
        await expect(account.app(page)).toBeVisible();

        await logOut(page);
        await expect(loginScreen(page)).toBeVisible();
        const keptTexts = await page.evaluate(() => JSON.stringify({...localStorage}));
        expect(keptTexts).not.toMatch(/responder|student/i);

        await logIn(page, 'dispatcher@brookvane.test', SAMPLE_PASSWORD);
        await expect(staffConsole(page)).toBeVisible();
        await openMenu(page);
        await expect(page.getByText('Mira Lindqvist')).toBeVisible();
        await expect(page.getByText(account.email)).toHaveCount(0);

        // The browser's back is the phone's: it closes a dialog, or leaves a screen.
        await page.getByRole('button', {name: 'Log Out', exact: true}).click();
        await expect(page.getByRole('dialog')).toBeVisible();
        await page.goBack();
        await expect(page.getByRole('dialog')).toHaveCount(0);
        await page.getByRole('button', {name: 'Change Name'}).click();
        await expect(page.getByRole('button', {name: 'Save'})).toBeVisible();
        await page.goBack();
        await expect(page.getByRole('button', {name: 'Save'})).toHaveCount(0);
        await expect(page.getByText('Mira Lindqvist')).toBeVisible();
      });
    }

    test('an account from Google gets its first password', async ({
      page,
      context,
      backend,
      picture,
    }) => {
      const email = 'ana@x.org';
      await page.goto('/');
      await signInWithGoogle(page, email);
      const laptop = await context.newPage();
      await laptop.goto('/?phone=laptop');
      await signInWithGoogle(laptop, email);
      await laptop.getByRole('button', {name: 'Skip for now'}).click();
      await expect(studentApp(laptop)).toBeVisible();

      await openMenu(page);
      await page.getByRole('button', {name: 'Change Password'}).click();
      await expect(page.getByRole('heading', {name: 'Set a password'})).toBeVisible();
      await expect(page.getByText('Resend in 1:00')).toBeVisible();
      const code = backend.lastCode(email);
      await pasteCode(page, code);
      await page.getByRole('button', {name: 'Continue'}).click();
      await page.getByPlaceholder('New password', {exact: true}).fill('stairwell7');
      await page.getByPlaceholder('Confirm new password').fill('stairwell7');

      // Somebody asked for another code meanwhile.
      backend.fault({
        path: '/auth/change-password',
        status: 400,
        body: '{"error":"wrong-code"}',
        times: 1,
      });
      await page.getByRole('button', {name: 'Save'}).click();
      await expect(page.getByText('That code is wrong or expired.')).toBeVisible();
      expect(await codeInBoxes(page)).toBe(code);
      await picture('set-a-password');

      await page.getByRole('button', {name: 'Continue'}).click();
      await page.getByRole('button', {name: 'Save'}).click();
      await expect(
        page.getByText('Password changed. Other devices were signed out.'),
      ).toBeVisible();
      await laptop.goto('/?phone=laptop');
      await expect(loginScreen(laptop)).toBeVisible();
      await page.reload();
      await expect(studentApp(page)).toBeVisible();
    });

    test.describe('the offline map', () => {
      test.use({storageState: NOTHING_ON_THE_PHONE});

      test('is offered once, goes on where it was cut off, and can be deleted', async ({
        page,
        context,
        picture,
      }) => {
        const status = (text: string) => page.getByText(text, {exact: true});
        await page.goto('/');
        await logIn(page, 'student@brookvane.test', SAMPLE_PASSWORD);
        await expect(page.getByRole('progressbar')).not.toHaveAttribute('aria-valuenow', '0');
        await picture('offline-setup');
        await context.setOffline(true);
        await expect(page.getByText('Download failed')).toBeVisible();
        await picture('offline-setup-failed');
        await page.getByRole('button', {name: 'Skip'}).last().click();
        await openMenu(page);
        await page.getByRole('button', {name: 'Offline Map Management'}).click();
        await expect(status('Incomplete')).toBeVisible();
        await picture('offline-map-incomplete');

        await page.getByRole('button', {name: 'Download offline map'}).click();
        await expect(page.getByText('No internet connection')).toBeVisible();
        await page.getByRole('button', {name: 'Cancel'}).click();
        await context.setOffline(false);
        // Each start opens the app at once, and the download goes on meanwhile.
        await expect(async () => {
          await page.reload();
          await openMenu(page);
          await page.getByRole('button', {name: 'Offline Map Management'}).click();
          await expect(status('Downloaded')).toBeVisible({timeout: 1000});
        }).toPass();
        await page.getByRole('button', {name: 'Delete offline map'}).click();
        await picture('offline-map-delete');
        await page.getByRole('button', {name: 'Delete', exact: true}).click();
        await expect(status('Not downloaded')).toBeVisible();
        await page.getByRole('button', {name: 'Download offline map'}).click();
        await expect(status('Downloading')).toBeVisible();
        await picture('offline-map-downloading');
        await expect(status('Downloaded')).toBeVisible();
      });
    });
  });
}
