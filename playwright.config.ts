import {defineConfig} from '@playwright/test';
import {findChromium} from './scripts/chromium.mjs';

// Looked up once; the workers inherit it.
const chromiumPath = findChromium();
if (chromiumPath) process.env.CHROMIUM_PATH = chromiumPath;

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/buildApp.ts',
  fullyParallel: true,
  workers: '50%',
  retries: process.env.CI ? 1 : 0,
  forbidOnly: Boolean(process.env.CI),
  reporter: 'list',
  timeout: 90_000,
  expect: {timeout: 20_000},
  use: {
    viewport: {width: 412, height: 892},
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'en-GB',
    // Where the site is: eight hours ahead, which POSIX writes with a minus.
    timezoneId: 'Etc/GMT-8',
    trace: 'on-first-retry',
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: chromiumPath ?? undefined,
      // The map needs WebGL, also on machines without a graphics card.
      args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'],
    },
  },
});
