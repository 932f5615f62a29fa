import {mkdirSync, writeFileSync} from 'node:fs';
import {checkSite} from './check';
import {compileSite} from './compile';
import {readSite} from './compiled';

// npm run site: compiles the plans and checks what came out. A faulty building is written too, so
// that npm run site:draw shows the fault; the tests don't let it pass.

const FOLDER = new URL('../src/data/site/', import.meta.url);

mkdirSync(FOLDER, {recursive: true});
for (const [name, text] of Object.entries(compileSite())) {
  writeFileSync(new URL(name, FOLDER), text);
}
const problems = checkSite(readSite());
for (const problem of problems) console.error(problem);
if (problems.length) process.exit(1);
