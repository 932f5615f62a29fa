import {files} from '../../../platform/storage/files';

/** The six files of one floor, each under its key in the upload. */
export const FLOOR_PLAN_FILES = [
  {key: 'rooms', name: 'rooms.json'},
  {key: 'floor', name: 'floor.json'},
  {key: 'walls', name: 'walls.json'},
  {key: 'stairTreads', name: 'stair-treads.json'},
  {key: 'nodes', name: 'nodes.json'},
  {key: 'edges', name: 'edges.json'},
] as const;

/** The parsed content of each file; the backend judges it. */
export type FloorPlanFiles = Record<(typeof FLOOR_PLAN_FILES)[number]['key'], unknown>;

export type FloorPlanPick =
  | {status: 'picked'; files: FloorPlanFiles; fileNames: string[]}
  | {status: 'failed'; message: string}
  | {status: 'canceled'};

/** Some phones know no type for JSON files and would grey them out; their names decide. */
const ANY_TYPE = '*/*';

const PICKER_FAILED_TEXT = "Couldn't open the files. Try again.";

/** Lets the user choose the files, in any order and with others among them. */
export async function pickFloorPlanFiles(): Promise<FloorPlanPick> {
  const picked = await files.pick(ANY_TYPE).catch(() => undefined);
  if (picked === undefined) return {status: 'failed', message: PICKER_FAILED_TEXT};
  if (picked === null) return {status: 'canceled'};

  const fileNames = picked.map(({name}) => name);
  const missing = missingFileNames(fileNames);
  if (missing.length > 0) return {status: 'failed', message: missingFilesText(missing)};

  const contents: Partial<FloorPlanFiles> = {};
  for (const {key, name} of FLOOR_PLAN_FILES) {
    try {
      contents[key] = JSON.parse(await picked.find(file => file.name === name)!.readText());
    } catch {
      return {status: 'failed', message: `${name} is not valid JSON.`};
    }
  }
  return {status: 'picked', files: contents as FloorPlanFiles, fileNames};
}

export const missingFileNames = (names: readonly string[]): string[] =>
  FLOOR_PLAN_FILES.map(({name}) => name).filter(name => !names.includes(name));

export const missingFilesText = (missing: readonly string[]): string =>
  `Missing ${missing.join(', ')}. Pick all six files of one level.`;
