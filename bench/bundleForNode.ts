import {mkdirSync} from 'node:fs';
import {join, resolve} from 'node:path';
import {build} from 'esbuild';

/** Builds a file of figures with the app's own code and the browser's twins of phone services. */
export async function bundleForNode(name: string): Promise<string> {
  mkdirSync('build', {recursive: true});
  const outfile = resolve('build', `${name}.cjs`);
  await build({
    entryPoints: [join('bench', `${name}.ts`)],
    outfile,
    bundle: true,
    platform: 'node',
    resolveExtensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
    alias: {'react-native': 'react-native-web'},
    define: {__DEV__: 'false', 'process.env.NODE_ENV': '"production"'},
  });
  return outfile;
}
