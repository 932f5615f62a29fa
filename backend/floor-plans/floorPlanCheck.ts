import {z} from 'zod';
import {checkReferences, repeated} from '../../site/checks/records';

const MAX_FILE_BYTES = 2 * 1024 * 1024;
/** More lines help nobody who has to mend the files. */
const MAX_PROBLEMS = 20;

const position = z.tuple([z.number().min(-180).max(180), z.number().min(-90).max(90)]);
const ring = z
  .array(position)
  .min(4)
  .refine(positions => String(positions[0]) === String(positions.at(-1)), 'the ring is open');
const shape = z.discriminatedUnion('type', [
  z.object({type: z.literal('Polygon'), coordinates: z.array(ring).min(1)}),
  z.object({type: z.literal('MultiPolygon'), coordinates: z.array(z.array(ring).min(1)).min(1)}),
]);
const line = z.object({type: z.literal('LineString'), coordinates: z.array(position).min(2)});
const point = z.object({type: z.literal('Point'), coordinates: position});

const layer = <G extends z.ZodType, P extends z.ZodType>(geometry: G, properties: P) =>
  z.object({
    type: z.literal('FeatureCollection'),
    features: z.array(z.object({type: z.literal('Feature'), properties, geometry})),
  });

const level = z.number().int();
const id = z.string().min(1);

/** What each file of a floor must hold, by its key in the upload. */
const FILES = {
  rooms: layer(
    shape,
    z.object({
      room_id: id,
      name: z.string().min(1),
      level,
      category: z.string(),
      door_node: z.string().nullish(),
      other_door_nodes: z.string().nullish(),
    }),
  ),
  floor: layer(shape, z.object({level, elevation: z.number().nullish()})),
  walls: layer(shape, z.object({level, height: z.number()})),
  stairTreads: layer(shape, z.object({level, step: level, elevation: z.number()})),
  nodes: layer(point, z.object({id, floorId: id, kind: z.string()})),
  edges: layer(
    line,
    z.object({from: id, to: id, length: z.number(), usableInEmergency: z.boolean()}),
  ),
};

const FILE_NAMES: Record<keyof typeof FILES, string> = {
  rooms: 'rooms.json',
  floor: 'floor.json',
  walls: 'walls.json',
  stairTreads: 'stair-treads.json',
  nodes: 'nodes.json',
  edges: 'edges.json',
};

export const floorPlanUpload = z.object({
  files: z.record(z.string(), z.unknown()),
});

export type FloorPlanFiles = z.infer<typeof floorPlanUpload>['files'];

export function isFileTooLarge(files: FloorPlanFiles): boolean {
  try {
    return Object.values(files).some(
      file => Buffer.byteLength(JSON.stringify(file)) > MAX_FILE_BYTES,
    );
  } catch {
    // Older versions of Node.js can't write brackets within brackets far deeper than any plan. That
    // says nothing of the size, and the check names what is wrong.
    return false;
  }
}

/** Everything that keeps the files from being a plan of this floor, one sentence each. */
export function floorPlanProblems(floorId: string, files: FloorPlanFiles): string[] {
  const checked = z.object(FILES).safeParse(files);
  const problems = checked.success
    ? relationProblems(floorId, checked.data)
    : checked.error.issues.map(({path: [file, ...place], message}) => {
        const name = FILE_NAMES[file as keyof typeof FILES];
        return `${name}: ${place.join('.') || 'the file'}: ${message}`;
      });
  const left = problems.length - MAX_PROBLEMS;
  return left > 0 ? [...problems.slice(0, MAX_PROBLEMS), `And ${left} more`] : problems;
}

type CheckedFiles = z.infer<z.ZodObject<typeof FILES>>;

function relationProblems(floorId: string, files: CheckedFiles): string[] {
  const {rooms, nodes, edges} = files;
  const strangers = new Set(nodes.features.map(({properties}) => properties.floorId));
  strangers.delete(floorId);
  return [
    ...[...strangers].map(stranger => `nodes.json holds nodes of ${stranger}, not ${floorId}`),
    ...repeated(
      nodes.features.map(({properties}) => properties.id),
      'node id',
    ),
    ...repeated(
      rooms.features.map(({properties}) => properties.room_id),
      'room id',
    ),
    ...checkReferences({rooms, nodes, edges}),
  ];
}
