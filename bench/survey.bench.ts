import {loadFigures} from './loadFigures';

/** What a whole surveyed floor weighs, and how well a building surveyed with the tool places people. */
main();

async function main() {
  const figures = await loadFigures<typeof import('./surveyFigures')>('surveyFigures');
  await figures.printStorage();
  await figures.printPlacing();
}
