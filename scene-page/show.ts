import {copyFileSync, mkdirSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import {startServer} from '../backend/server';
import {expo} from '../scripts/buildWeb';
import {copyMapWorker} from '../scripts/copyMapWorker';
import {takeScreenshots} from './screenshots';

// Builds the scene's page and serves it. With --screenshots it photographs every floor and ends.

const FOLDER = 'build/scene';
const port = Number(process.env.PORT ?? 8107);
const address = `http://localhost:${port}`;

main().catch(error => {
  console.error(error);
  process.exit(1);
});

async function main() {
  await build();
  const server = await startServer({port, webRoot: FOLDER});
  if (process.argv.includes('--screenshots')) {
    await takeScreenshots(address, join(FOLDER, 'screenshots'));
    await server.close();
  } else console.log(`The scene is at ${address}. Ctrl+C stops.`);
}

async function build() {
  mkdirSync(FOLDER, {recursive: true});
  copyMapWorker(FOLDER);
  copyFileSync('node_modules/maplibre-gl/dist/maplibre-gl.css', join(FOLDER, 'maplibre-gl.css'));
  await expo([
    'export:embed',
    ...['--platform', 'web', '--dev', 'false'],
    ...['--entry-file', 'scene-page/index.tsx'],
    ...['--bundle-output', join(FOLDER, 'scene.js')],
    ...['--assets-dest', FOLDER],
  ]);
  writeFileSync(
    join(FOLDER, 'index.html'),
    `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Map scene</title>
<link rel="icon" href="data:,">
<link rel="stylesheet" href="/maplibre-gl.css">
<style>html, body, #root {height: 100%; margin: 0} #root {display: flex; flex-direction: column}</style>
<div id="root"></div>
<script src="/scene.js"></script>
`,
  );
}
