import type {Position} from '../src/building/geometry';
import type {Layer, Shape} from '../src/building/layers';
import {ellipsoidDistance, type GridPoint, toPosition} from './frame';
import type {Flight, Plan} from './plan';
import {BUILDING} from './settings';
import {type Area, closed, roomAreas, surfaceArea} from './shapes';
import {simplifyShapes} from './simplifyShapes';
import {wallsOf} from './walls';

export type AnyLayer = Layer<{type: string; coordinates: unknown}, Record<string, unknown>>;

const STOREY_HEIGHT = 3;
/** Its walls stand on the street, its floor 1.5 m higher. */
const GROUND_STOREY_HEIGHT = 4.5;

/** Metres. At the usual tolerance walls and treads, thinner than that, would end as splinters. */
const THIN_TOLERANCE = 0.05;

/** The ten layers of a floor, by the names of their files. */
export function floorLayers(plan: Plan): Record<string, AnyLayer> {
  const areas = roomAreas(plan);
  const shapes = {
    Rooms: layer('rooms', roomFeatures(plan, areas)),
    Floor: layer('floor', surfaceFeatures(plan, areas)),
    Walls: layer('walls', wallFeatures(plan, areas)),
    StairTreads: layer('stair-treads', treadFeatures(plan)),
  };
  const layers: Record<string, AnyLayer> = {
    ...shapes,
    Nodes: layer('nodes', nodeFeatures(plan)),
    Edges: layer('edges', edgeFeatures(plan)),
  };
  for (const [name, detailed] of Object.entries(shapes)) {
    const tolerance = name === 'Walls' || name === 'StairTreads' ? THIN_TOLERANCE : undefined;
    const shapesLayer = detailed as Layer<Shape, Record<string, unknown>>;
    layers[`Simple${name}`] = simplifyShapes(shapesLayer, tolerance);
  }
  return Object.fromEntries(
    Object.entries(layers).map(([name, content]) => [`level${plan.level}${name}`, content]),
  );
}

function layer(name: string, features: [properties: object, geometry: object][]): AnyLayer {
  return {
    type: 'FeatureCollection',
    name,
    crs: {type: 'name', properties: {name: 'urn:ogc:def:crs:OGC:1.3:CRS84'}},
    xy_coordinate_resolution: 1e-7,
    features: features.map(([properties, geometry]) => ({type: 'Feature', properties, geometry})),
  } as AnyLayer;
}

const roomFeatures = ({rooms, level}: Plan, areas: Map<number, Area>) =>
  rooms.map((room): [object, object] => {
    const [door = null, ...others] = room.doors;
    const properties = {
      fid: room.fid,
      room_id: `ORV-${level}-R${String(room.number).padStart(3, '0')}`,
      name: room.name,
      room_no: room.roomNumber,
      level,
      building: BUILDING,
      category: room.category,
      height: null,
      accessible: room.isAccessible,
      is_egress: ['entrance', 'stairwell', 'fire-exit'].includes(room.category),
      door_node: door,
      // The lowest floors give every room a single door.
      ...(level > 2 && {other_door_nodes: others.join(',') || null}),
    };
    return [properties, polygon(areas.get(room.number)!)];
  });

const surfaceFeatures = (plan: Plan, areas: Map<number, Area>) =>
  plan.surfaces.map((surface): [object, object] => {
    const {fid, elevation, isSeating} = surface;
    const properties = {
      fid,
      level: plan.level,
      building: BUILDING,
      elevation,
      ...(plan.surfaces.some(other => other.isSeating) && {surface: isSeating ? 'seating' : null}),
    };
    return [properties, polygon(surfaceArea(plan, surface, areas))];
  });

function wallFeatures(plan: Plan, areas: Map<number, Area>) {
  const storeyHeight = plan.level === 1 ? GROUND_STOREY_HEIGHT : STOREY_HEIGHT;
  return wallsOf(plan, areas, storeyHeight).map(({type, height, area}, i): [object, object] => [
    {fid: i + 1, level: plan.level, building: BUILDING, wall_type: type, height},
    multiPolygon(area),
  ]);
}

const treadFeatures = ({flights, level}: Plan) =>
  flights.flatMap(flight =>
    treads(flight).map((ring, i): [object, object] => [
      {
        fid: flight.fid + i,
        level,
        building: BUILDING,
        step: flight.firstStep + i,
        elevation: flight.elevation,
      },
      multiPolygon([ring]),
    ]),
  );

// A flight's box holds its treads side by side, the first at the foot.
function treads({box: [low, high], climbs, firstStep, lastStep}: Flight): GridPoint[][] {
  const count = lastStep - firstStep + 1;
  const axis = climbs[1] === 's' ? 0 : 1;
  const depth = (high[axis] - low[axis]) / count;
  return Array.from({length: count}, (_, i) => {
    const from = low[axis] + depth * (climbs[0] === '+' ? i : count - 1 - i);
    const [start, end]: GridPoint[] = [[...low], [...high]];
    [start[axis], end[axis]] = [from, from + depth];
    return closed([start, end]);
  });
}

const nodeFeatures = ({nodes, level}: Plan) =>
  nodes.map(({fid, id, kind, at}): [object, object] => [
    {fid, id, floorId: `ORV-${level}`, kind},
    {type: 'Point', coordinates: toPosition(at)},
  ]);

function edgeFeatures({nodes, edges, level}: Plan) {
  const positions = new Map(nodes.map(({id, at}) => [id, toPosition(at)]));
  return edges.map(({fid, from, to}): [object, object] => {
    const [start, end] = [from, to].map(id => positions.get(id)!);
    const properties = {
      fid,
      from,
      to,
      length: Math.round(ellipsoidDistance(start, end) * 1000) / 1000,
      usableInEmergency: !`${from}${to}`.includes('LIFT'),
      ...(level > 1 && {wideGate: false}),
    };
    return [properties, {type: 'LineString', coordinates: [start, end]}];
  });
}

const polygon = (area: Area) => ({type: 'Polygon', coordinates: positionsOf(area)});
const multiPolygon = (area: Area) => ({type: 'MultiPolygon', coordinates: [positionsOf(area)]});
const positionsOf = (area: Area): Position[][] => area.map(ring => ring.map(toPosition));
