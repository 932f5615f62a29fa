import {createHash} from 'node:crypto';
import {mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';

/** Records that outlive a restart. */
export type Archive = {
  readAll<Kept>(): Kept[];
  write(name: string, record: unknown): void;
  remove(name: string): void;
  clear(): void;
};

/** Tests start from nothing and leave nothing. */
export const FORGETFUL_ARCHIVE: Archive = {
  readAll: () => [],
  write: () => {},
  remove: () => {},
  clear: () => {},
};

/** One file a record. */
export function createArchive(folder: string): Archive {
  // Names come with requests, and may hold anything at any length.
  const fileOf = (name: string) =>
    join(folder, `${createHash('sha256').update(name).digest('hex')}.json`);
  return {
    readAll<Kept>() {
      mkdirSync(folder, {recursive: true});
      const files = readdirSync(folder).filter(file => file.endsWith('.json'));
      return files.flatMap(file => readRecord<Kept>(join(folder, file)));
    },
    write(name, record) {
      mkdirSync(folder, {recursive: true});
      const file = fileOf(name);
      // Written aside and moved: a stop half-way leaves the earlier record whole.
      writeFileSync(`${file}.new`, JSON.stringify(record));
      renameSync(`${file}.new`, file);
    },
    remove: name => rmSync(fileOf(name), {force: true}),
    clear: () => rmSync(folder, {recursive: true, force: true}),
  };
}

/** A power cut may leave a file empty, which must not take the others along. */
function readRecord<Kept>(file: string): Kept[] {
  try {
    return [JSON.parse(readFileSync(file, 'utf8'))];
  } catch {
    return [];
  }
}
