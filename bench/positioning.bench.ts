import {loadFigures} from './loadFigures';

/**
 * How well and how fast the app finds its user. To measure recorded data with the same code:
 *
 *   npx tsx bench/positioning.bench.ts SURVEY.csv RAW-SCANS.csv
 *
 * with a session of the survey tool and the raw scans of the positioning test.
 */
main();

async function main() {
  const figures = await loadFigures<typeof import('./positioningFigures')>('positioningFigures');
  const [surveyFile, scansFile] = process.argv.slice(2);
  if (surveyFile && scansFile) figures.printRecorded(surveyFile, scansFile);
  else await figures.printSimulated();
}
