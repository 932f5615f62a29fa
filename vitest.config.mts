import {defineConfig} from 'vitest/config';

// Rules and hooks run without a phone: the web twins stand in for the services, react-native-web
// for the components.
export default defineConfig({
  resolve: {
    alias: [{find: /^react-native$/, replacement: 'react-native-web'}],
    extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
  },
  define: {__DEV__: 'false'},
  test: {
    include: ['{src,site,simulation,backend,scripts,scene-page}/**/*.test.{ts,tsx}'],
    environment: 'node',
    // Newer versions of Node.js have a `localStorage` of their own, which would hide the browser's.
    execArgv: 'localStorage' in globalThis ? ['--no-experimental-webstorage'] : [],
    // The same tests run beside bundlers and browsers on small machines.
    testTimeout: 30_000,
    hookTimeout: 30_000,
  },
});
