import {mkdirSync} from 'node:fs';
import {join, resolve} from 'node:path';
import {build} from 'esbuild';

/**
 * How well and how fast the app finds its user. To measure recorded data with the same code:
 *
 *   npx tsx bench/positioning.bench.ts SURVEY.csv RAW-SCANS.csv
 *
 * with a session of the survey tool and the raw scans of the positioning test.
 */
const BUNDLE = resolve('build', 'positioningFigures.cjs');

main();

async function main() {
  mkdirSync('build', {recursive: true});
  // The app's own code, with the browser's twins of the phone's services.
  await build({
    entryPoints: [join('bench', 'positioningFigures.ts')],
    outfile: BUNDLE,
    bundle: true,
    platform: 'node',
    resolveExtensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
    alias: {'react-native': 'react-native-web'},
    define: {__DEV__: 'false', 'process.env.NODE_ENV': '"production"'},
  });
  const figures: typeof import('./positioningFigures') = require(BUNDLE);
  const [surveyFile, scansFile] = process.argv.slice(2);
  if (surveyFile && scansFile) figures.printRecorded(surveyFile, scansFile);
  else await figures.printSimulated();
}
