import {expect, test} from 'vitest';
import {
  distanceInMetres,
  metresPerDegreeAt,
  movedBy,
  type Position,
} from '../../../building/geometry';
import {nodeElevations, routingGraph} from '../../../building/routes/routingGraph';
import {
  elevatedRoutePieces,
  elevatedRouteRibbon,
  ribbonFeatures,
  slopedPieces,
} from './routeRibbonGeometry';

const at = (nodeId: string) => routingGraph.getNode(nodeId)!.data.at;
const through = (...nodeIds: string[]) => ({nodeIds, coordinates: nodeIds.map(at)});
const START: Position = [-38.25, 15.1];

test.each<[string, string[], number]>([
  ['a storey of the fire exit', ['ORV-17-STAIR-1', 'ORV-18-STAIR-1'], 28],
  // 15 storeys of 2 x 10 treads and 6 landing pieces, and the ways in and out.
  ['the storeys that are not mapped', ['ORV-2-STAIR-1', 'ORV-17-STAIR-1'], 392],
])('%s climbs tread by tread, the same both ways', (_, nodeIds, count) => {
  const up = elevatedRoutePieces(through(...nodeIds));
  expect(up).toHaveLength(count);
  expect(elevatedRoutePieces(through(...nodeIds.toReversed()))).toEqual(up);

  // Nobody has to jump: where a piece ends, the next one begins, and no higher than a step.
  for (let i = 1; i < up.length; i++) {
    const [before, piece] = [up[i - 1], up[i]];
    expect(
      distanceInMetres(
        before.geometry.coordinates[1] as Position,
        piece.geometry.coordinates[0] as Position,
      ),
    ).toBeLessThan(0.01);
    const top = before.properties.elevation + before.properties.climb;
    expect(Math.abs(piece.properties.elevation - top)).toBeLessThan(0.01);
  }
});

test('a lift is one square column from floor to floor', () => {
  const {features} = ribbonFeatures(through('ORV-17-LIFT-1', 'ORV-18-LIFT-1'));
  const base = nodeElevations.get('ORV-17-LIFT-1')!;
  expect(features).toHaveLength(1);
  expect(features[0].properties.ribbonBottom).toBeCloseTo(base + 0.4);
  expect(features[0].properties.ribbonClimb).toBeCloseTo(4.1);
});

test('steep stairs without a number are a column and the way to its other end', () => {
  const nodeIds = ['ORV-1-STAIR-A', 'ORV-2-STAIR-A'];
  const start = at(nodeIds[0]);
  const coordinates = [start, movedBy(start, 90, 1)];
  const [foot, ...run] = elevatedRoutePieces({nodeIds, coordinates});
  expect(foot.geometry.type).toBe('Point');
  const top = foot.properties.elevation + foot.properties.climb;
  expect(run.every(({properties}) => properties.elevation === top)).toBe(true);
});

const EAST = movedBy(START, 90, 10);

// A seam would show as a dark line. A band's sides cross where it turns back or has no room to turn.
test.each<[string, Position[], pieces: number, squareMetres: number]>([
  ['straight on', [START, movedBy(START, 90, 3), EAST], 1, 10.6 * 0.6],
  ['round a corner', [START, EAST, movedBy(EAST, 0, 10)], 1, 20.6 * 0.6],
  ['a little to the right', [START, EAST, movedBy(EAST, 120, 10)], 1, 20.6 * 0.6],
  ['back again', [START, EAST, movedBy(EAST, 300, 5)], 2, 10.6 * 0.6 + 5.6 * 0.6],
  ['round two corners at once', [START, EAST, movedBy(EAST, 0, 0.3)], 2, 10.6 * 0.6 + 0.9 * 0.6],
])('a level way %s has no needless seam', (_, coordinates, pieces, squareMetres) => {
  const nodeIds = coordinates.map(() => 'ORV-17-CORR-006');
  const {features} = elevatedRouteRibbon({nodeIds, coordinates}, 0.6);
  expect(features).toHaveLength(pieces);
  const areas = features.map(({geometry}) => areaOf(geometry.coordinates[0]));
  expect(areas.reduce((sum, area) => sum + area)).toBeCloseTo(squareMetres, 1);
});

function areaOf(ring: Position[]): number {
  const [perLongitude, perLatitude] = metresPerDegreeAt(ring[0]);
  const doubled = ring.slice(1).reduce((sum, [x, y], i) => {
    const [beforeX, beforeY] = [ring[i][0] - ring[0][0], ring[i][1] - ring[0][1]];
    return sum + beforeX * (y - ring[0][1]) - (x - ring[0][0]) * beforeY;
  }, 0);
  return (Math.abs(doubled) / 2) * perLongitude * perLatitude;
}

test('a ramp rises too finely to see', () => {
  const ramp = slopedPieces(START, movedBy(START, 90, 2), 0, 0.5);
  expect(ramp.map(({properties}) => properties.elevation.toFixed(3))).toEqual([
    '0.025',
    '0.075',
    '0.125',
    '0.175',
    '0.225',
    '0.275',
    '0.325',
    '0.375',
    '0.425',
    '0.475',
  ]);
});

test('a followed route keeps its height when it is cut within a ramp', () => {
  const ramp = rampInTheBuilding();
  const [from, to] = ramp.coordinates;
  const heights = ramp.nodeIds.map(id => nodeElevations.get(id)!);
  // A hand's breadth before the end: the first node's height there would make a cliff.
  const share = 1 - 0.1 / distanceInMetres(from, to);
  const cut: Position = [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
  const pieces = elevatedRoutePieces({...ramp, coordinates: [cut, to]});
  expect(pieces.every(({geometry}) => geometry.type === 'LineString')).toBe(true);
  for (const {properties} of pieces) {
    expect(Math.abs(properties.elevation - heights[1])).toBeLessThan(0.1);
  }
});

test('a route without a leg draws nothing', () => {
  expect(elevatedRouteRibbon({nodeIds: [], coordinates: []}, 0.6).features).toEqual([]);
  expect(elevatedRouteRibbon(through('ORV-17-LIFT-1'), 0.6).features).toEqual([]);
});

/** Some way on one floor that leads up or down. */
function rampInTheBuilding() {
  let found: string[] | undefined;
  routingGraph.forEachLink(({data: {from, to}}) => {
    const climb = Math.abs(nodeElevations.get(from)! - nodeElevations.get(to)!);
    const isRamp = climb > 0.5 && climb < distanceInMetres(at(from), at(to));
    if (isRamp) found ??= [from, to];
  });
  return through(...found!);
}
