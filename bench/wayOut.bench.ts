import {loadFigures} from './loadFigures';

/** Whether the app knows the floor, and says the right thing, all the way down and out. */
main();

async function main() {
  const figures = await loadFigures<typeof import('./wayOutFigures')>('wayOutFigures');
  await figures.printWayOut();
}
