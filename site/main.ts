import {mkdirSync, writeFileSync} from 'node:fs';
import {compileSite, fileText} from './compile';

const FOLDER = new URL('../src/data/site/', import.meta.url);
mkdirSync(FOLDER, {recursive: true});
for (const [name, content] of Object.entries(compileSite())) {
  writeFileSync(new URL(`${name}.json`, FOLDER), fileText(content));
}
