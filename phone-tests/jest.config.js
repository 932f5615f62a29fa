const {transform, setupFiles, ...preset} = require('jest-expo/android/jest-preset');

const JAVASCRIPT = '\\.[jt]sx?$';
const {
  [JAVASCRIPT]: [babelJest, babelOptions],
  ...otherFiles
} = transform;

// Leaves the requests to Node.js: Expo's own need a phone.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

/** The app in its Android files. It runs in Jest because the phone libraries' own mocks need it. */
module.exports = {
  ...preset,
  rootDir: '..',
  testMatch: ['<rootDir>/phone-tests/*.test.{ts,tsx}'],
  transform: {
    ...otherFiles,
    // Jest has no `import()`.
    '\\.m?[jt]sx?$': [babelJest, {...babelOptions, plugins: ['dynamic-import-node']}],
  },
  transformIgnorePatterns: [
    'node_modules/(?!(@?react-native|@?expo|@react-navigation|@rnmapbox|lucide-|poly|splaytree|tinyqueue))',
  ],
  resolver: 'react-native-worklets/jest/resolver.js',
  setupFiles: [
    ...setupFiles,
    '@rnmapbox/maps/setup-jest',
    'react-native-gesture-handler/jestSetup',
    '<rootDir>/phone-tests/android/modules.ts',
  ],
  setupFilesAfterEnv: ['<rootDir>/phone-tests/android/crashes.ts'],
  silent: true,
  // The mocks leave timers behind.
  forceExit: true,
};
