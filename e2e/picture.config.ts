import config from '../playwright.config';

// npm run picture: the journeys' phone and hands draw the README's picture.

export default {
  ...config,
  testDir: '.',
  testMatch: 'readmePicture.ts',
  globalSetup: './buildApp.ts',
};
