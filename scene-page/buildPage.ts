import {copyFileSync, mkdirSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import {expo} from '../scripts/buildWeb';
import {copyMapWorker} from '../scripts/copyMapWorker';

export const SCENE_FOLDER = 'build/scene';

export async function buildPage() {
  mkdirSync(SCENE_FOLDER, {recursive: true});
  copyMapWorker(SCENE_FOLDER);
  copyFileSync(
    'node_modules/maplibre-gl/dist/maplibre-gl.css',
    join(SCENE_FOLDER, 'maplibre-gl.css'),
  );
  await expo([
    'export:embed',
    ...['--platform', 'web', '--dev', 'false'],
    ...['--entry-file', 'scene-page/index.tsx'],
    ...['--bundle-output', join(SCENE_FOLDER, 'scene.js')],
    ...['--assets-dest', SCENE_FOLDER],
  ]);
  writeFileSync(
    join(SCENE_FOLDER, 'index.html'),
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
