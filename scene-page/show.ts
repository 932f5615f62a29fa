import {join} from 'node:path';
import {startServer} from '../backend/server';
import {buildPage, SCENE_FOLDER} from './buildPage';
import {takeScreenshots} from './screenshots';

// Builds the scene's page and serves it. With --screenshots it photographs every floor and ends.

const port = Number(process.env.PORT || 8107);
const address = `http://localhost:${port}`;

main().catch(error => {
  console.error(error);
  process.exit(1);
});

async function main() {
  await buildPage();
  const server = await startServer({port, webRoot: SCENE_FOLDER});
  if (process.argv.includes('--screenshots')) {
    await takeScreenshots(address, join(SCENE_FOLDER, 'screenshots'));
    await server.close();
  } else console.log(`The scene is at ${address}. Ctrl+C stops.`);
}
