import type {Request, Response} from '@playwright/test';
import {SAMPLE_PASSWORD} from '../backend/accounts/sampleAccounts';
import {expect, test} from './fixtures';
import {codeInBoxes, logIn, loginScreen, logOut, openMenu, pasteCode, studentApp} from './screens';

const WRONG_CODE_TEXT = 'That code is wrong or expired. Check your email or send a new one.';

test('registering ends with a pasted code in the student app', async ({page, backend, picture}) => {
  await page.goto('/');
  await page.getByText('Create new account').click();
  await page.getByPlaceholder('First Name').fill('Ana Maria');
  await page.getByPlaceholder('Last Name').fill('Cruz ');
  await page.keyboard.press('Enter');
  // The page slides in and then puts the cursor there.
  await expect(page.getByPlaceholder('Email').last()).toBeFocused();
  await page.getByPlaceholder('Email').last().fill(' ana@x.org ');
  await page.getByPlaceholder('Password', {exact: true}).last().fill('stairwell7');
  await page.getByPlaceholder('Confirm Password').fill('stairwell7');
  await picture('sign-up');
  await page.getByRole('button', {name: 'Sign Up'}).click();

  await expect(page.getByText('Resend in 1:00')).toBeVisible();
  expect(backend.sent('POST /auth/register')).toEqual([
    {email: 'ana@x.org', password: 'stairwell7', displayName: 'Ana Maria Cruz'},
  ]);

  const code = backend.lastCode('ana@x.org');
  const wrongCode = code === '123456' ? '654321' : '123456';
  await pasteCode(page, wrongCode);
  expect(await codeInBoxes(page)).toBe(wrongCode);
  await picture('verify-email');
  await page.getByRole('button', {name: 'Verify Email'}).click();
  await expect(page.getByText(WRONG_CODE_TEXT)).toBeVisible();

  await pasteCode(page, code);
  // The answer gets lost, and the browser sends the code again by itself.
  backend.fault({path: '/auth/verify-email', isCutOff: true, times: 1});
  await page.getByRole('button', {name: 'Verify Email'}).click();
  await expect(studentApp(page)).toBeVisible();
  await openMenu(page);
  await expect(page.getByText('Ana Maria Cruz')).toBeVisible();
});

test('a forgotten password is replaced with a code', async ({page, backend, picture}) => {
  await page.goto('/');
  await page.getByText('Forgot your password?').click();
  await picture('forgot-password');
  await page.getByPlaceholder('Email').last().fill('student@brookvane.test');
  await page.getByRole('button', {name: 'Send Code'}).click();
  await expect(page.getByText('Resend in 1:00')).toBeVisible();
  await page.getByLabel('Code digit 1').focus();
  await page.keyboard.type('12');
  await page.keyboard.press('Backspace');
  await expect(page.getByLabel('Code digit 2')).toBeFocused();
  expect(await codeInBoxes(page)).toBe('12');
  // Whoever comes back to a wrong digit types the right one over it.
  await page.getByLabel('Code digit 1').tap();
  await expect.poll(() => page.evaluate(() => String(getSelection()))).toBe('1');
  await page.keyboard.type('3');
  expect(await codeInBoxes(page)).toBe('32');
  // The next digit is right already, and typing it again moves on as well.
  await page.keyboard.type('2');
  await expect(page.getByLabel('Code digit 3')).toBeFocused();
  expect(await codeInBoxes(page)).toBe('32');
  await pasteCode(page, backend.lastCode('student@brookvane.test'));
  await page.getByRole('button', {name: 'Continue'}).click();
  await page.getByPlaceholder('New Password').fill('stairwell7');
  await page.getByPlaceholder('Confirm Password').fill('stairwell7');
  await picture('reset-password');
  await page.getByRole('button', {name: 'Reset Password'}).click();
  await expect(studentApp(page)).toBeVisible();
});

test('Google sign-in without a confirmed address asks for the code sent there', async ({
  page,
  backend,
}) => {
  backend.fault({path: '/auth/google', status: 403, body: '{"error":"email-not-verified"}'});
  await page.goto('/');
  page.on('dialog', dialog => dialog.accept('ana@x.org'));
  await page.getByRole('button', {name: 'Sign in with Google'}).click();
  await expect(page.getByText('code sent to ana@x.org')).toBeVisible();
});

test('a wrong password and a missing network say so and leave the form usable', async ({
  page,
  context,
}) => {
  await page.goto('/');
  await logIn(page, 'student@brookvane.test', 'wrong');
  await expect(page.getByText('Wrong email or password.')).toBeVisible();
  await context.setOffline(true);
  await logIn(page, 'student@brookvane.test', SAMPLE_PASSWORD);
  await expect(
    page.getByText("Can't reach Brookvane. Check your connection and try again."),
  ).toBeVisible();
  await context.setOffline(false);
  await logIn(page, 'student@brookvane.test', SAMPLE_PASSWORD);
  await expect(studentApp(page)).toBeVisible();
});

test('a restart shows the app before the backend has answered', async ({page, backend, signIn}) => {
  await signIn('student');
  await expect(studentApp(page)).toBeVisible();
  const confirmation = backend.fault({path: '/auth/me', isHeld: true});
  await page.reload();
  await expect(studentApp(page)).toBeVisible();
  confirmation.release();
});

test.describe('the answer to a restart', () => {
  for (const [name, fault, staysSignedIn] of [
    ['401 leads to the login screen', {status: 401, body: '{"error":"signed-out"}'}, false],
    ['500 changes nothing', {status: 500, body: '<h1>Sorry</h1>'}, true],
    ['no answer changes nothing', {isCutOff: true}, true],
  ] as const) {
    test(name, async ({page, backend, signIn}) => {
      await signIn('student');
      await expect(studentApp(page)).toBeVisible();
      backend.fault({path: '/auth/me', ...fault});
      const isAnswered = page.waitForEvent('requestfinished', isConfirmation).catch(() => {});
      const isFailed = page.waitForEvent('requestfailed', isConfirmation).catch(() => {});
      await page.reload();
      await Promise.race([isAnswered, isFailed]);
      await expect(staysSignedIn ? studentApp(page) : loginScreen(page)).toBeVisible();
      await page.waitForTimeout(300);
      await expect(staysSignedIn ? studentApp(page) : loginScreen(page)).toBeVisible();
      await expect(page.getByRole('alert').filter({hasText: /./})).toHaveCount(0);
    });
  }
});

test('a late answer does not undo a sign-out', async ({page, backend, signIn}) => {
  await signIn('student');
  await expect(studentApp(page)).toBeVisible();
  const confirmation = backend.fault({path: '/auth/me', isHeld: true});
  await page.reload();
  await expect.poll(() => backend.sent('GET /auth/me')).toHaveLength(2);
  await logOut(page);
  await expect(loginScreen(page)).toBeVisible();

  const lateAnswer = page.waitForResponse(isConfirmation);
  confirmation.release();
  expect((await lateAnswer).status()).toBe(200);
  await page.waitForTimeout(300);
  await expect(loginScreen(page)).toBeVisible();
  await page.reload();
  await expect(loginScreen(page)).toBeVisible();
});

const isConfirmation = (exchange: Request | Response) => exchange.url().endsWith('/auth/me');
