import {mkdirSync, writeFileSync} from 'node:fs';
import {checkSite} from './check';
import {compileSite} from './compile';
import {readSite} from './compiled';

// npm run site: compiles the plans and checks what came out. A faulty building is written too, so
// that npm run site:draw shows the fault; the tests don't let it pass.

const FOLDER = new URL('../src/data/site/', import.meta.url);

try {
  mkdirSync(FOLDER, {recursive: true});
  for (const [name, text] of Object.entries(compileSite())) {
    writeFileSync(new URL(name, FOLDER), text);
  }
} catch (error) {
  fail((error as Error).message);
}

const problems = checkSite(readSite());
if (problems.length > 0) {
  fail(`${problems.join('\n')}

Where you changed a number on purpose, change it in site/checks/relations.ts too.`);
}

function fail(text: string): never {
  console.error(text);
  process.exit(1);
}
