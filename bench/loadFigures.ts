import {mkdirSync} from 'node:fs';
import {join, resolve} from 'node:path';
import {build} from 'esbuild';

/** Makes the app's own code run in Node.js, with the browser's twins of the phone's services. */
export async function loadFigures<Figures>(name: string): Promise<Figures> {
  const bundle = resolve('build', `${name}.cjs`);
  mkdirSync('build', {recursive: true});
  await build({
    entryPoints: [join('bench', `${name}.ts`)],
    outfile: bundle,
    bundle: true,
    platform: 'node',
    resolveExtensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
    alias: {'react-native': 'react-native-web'},
    define: {__DEV__: 'false', 'process.env.NODE_ENV': '"production"'},
  });
  return require(bundle);
}
