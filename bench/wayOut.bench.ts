import {bundleForNode} from './bundleForNode';

/** Whether the app knows the floor, and says the right thing, all the way down and out. */
main();

async function main() {
  const figures: typeof import('./wayOutFigures') = require(await bundleForNode('wayOutFigures'));
  await figures.printWayOut();
}
