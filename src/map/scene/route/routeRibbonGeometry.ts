import {TYPICAL_FLOOR_HEIGHT} from '../../../building/floors';
import {distanceInMetres, type Position} from '../../../building/geometry';
import type {Feature, Layer, LineString, Point, Polygon} from '../../../building/layers';
import type {Route} from '../../../building/routes/routes';
import {nodeElevations, routingGraph} from '../../../building/routes/routingGraph';
import {ROUTE_RIBBON_ABOVE_FLOOR, ROUTE_RIBBON_WIDTH} from '../sceneStyle';
import {FIRE_EXIT_FLIGHTS, type FireExitFlight, pointOnFlight} from './fireExitFlights';
import {bandAround, canBend, squareAround} from './ribbonOutlines';

export type RibbonProperties = {
  /** Metres above ground on which people walk here; of a column, its foot. */
  elevation: number;
  /** Metres that the piece rises. */
  climb: number;
};

/** The middle line of a stretch of the band, or the foot of a column. */
export type RibbonPiece = Feature<LineString | Point, RibbonProperties>;

type PathPart = Pick<Route, 'nodeIds' | 'coordinates'>;

const NO_PATH: PathPart = {nodeIds: [], coordinates: []};
const RIBBON_PIECE_LENGTH_METRES = 0.25;
const RIBBON_PIECE_CLIMB_METRES = 0.05;
const STEEP_CLIMB_RATIO = 1;
/** Stairs with a number are fire exits. */
const FLIGHT_NODE_PATTERN = /-STAIR-(\d)$/;

/** What the map draws: the band floats above the ground that people walk on. */
export function ribbonFeatures(
  route: PathPart | null,
): Layer<Polygon, {ribbonBottom: number; ribbonClimb: number}> {
  const {features} = elevatedRouteRibbon(route ?? NO_PATH, ROUTE_RIBBON_WIDTH);
  return {
    type: 'FeatureCollection',
    features: features.map(({properties: {elevation, climb}, ...feature}) => ({
      ...feature,
      properties: {ribbonBottom: elevation + ROUTE_RIBBON_ABOVE_FLOOR, ribbonClimb: climb},
    })),
  };
}

/** The route as a band of polygons, each to be raised to its height. */
export function elevatedRouteRibbon(
  route: PathPart,
  widthMetres: number,
): Layer<Polygon, RibbonProperties> {
  const pieces = withoutSeams(elevatedRoutePieces(route).filter(hasDirection), widthMetres);
  const features = pieces.map(({properties, geometry}) => {
    const ring =
      geometry.type === 'Point'
        ? squareAround(geometry.coordinates, widthMetres)
        : bandAround(geometry.coordinates, widthMetres);
    return {type: 'Feature' as const, properties, geometry: polygonOf(ring)};
  });
  return {type: 'FeatureCollection', features};
}

const hasDirection = ({geometry: {type, coordinates}}: RibbonPiece) =>
  type === 'Point' || distanceInMetres(coordinates[0], coordinates[1]) > 0;

/** Joins what is level: the end of a piece shows as a dark line on the next one at its height. */
function withoutSeams(pieces: RibbonPiece[], widthMetres: number): RibbonPiece[] {
  const joined: RibbonPiece[] = [];
  for (const piece of pieces) {
    const before = joined.at(-1);
    const path = before && levelPath(before, piece);
    if (path && canBend(path.slice(-3), widthMetres)) {
      joined[joined.length - 1] = {...piece, geometry: {type: 'LineString', coordinates: path}};
    } else joined.push(piece);
  }
  return joined;
}

/** The way over both pieces, if it is level. */
function levelPath(before: RibbonPiece, next: RibbonPiece): Position[] | null {
  if (before.geometry.type === 'Point' || next.geometry.type === 'Point') return null;
  const isLevel =
    before.properties.climb === 0 &&
    next.properties.climb === 0 &&
    before.properties.elevation === next.properties.elevation;
  return isLevel ? [...before.geometry.coordinates, next.geometry.coordinates[1]] : null;
}

export function elevatedRoutePieces(route: PathPart): RibbonPiece[] {
  const {nodeIds, coordinates} = route;
  const elevations = pathElevations(route);
  return coordinates.slice(1).flatMap((to, i) => {
    const from = coordinates[i];
    const [fromElevation, toElevation] = [elevations[i], elevations[i + 1]];
    const climb = Math.abs(toElevation - fromElevation);
    if (climb <= STEEP_CLIMB_RATIO * distanceInMetres(from, to)) {
      return slopedPieces(from, to, fromElevation, toElevation);
    }

    const isUpwards = toElevation > fromElevation;
    const bottom = Math.min(fromElevation, toElevation);
    const flight = flightBetween(nodeIds[i], nodeIds[i + 1]);
    if (flight) {
      const [low, high] = isUpwards ? [from, to] : [to, from];
      return flightPieces(flight, low, high, bottom, climb);
    }
    const foot: RibbonPiece = {
      type: 'Feature',
      properties: {elevation: bottom, climb},
      geometry: {type: 'Point', coordinates: isUpwards ? from : to},
    };
    const top = bottom + climb;
    return [foot, ...slopedPieces(from, to, top, top)];
  });
}

/** A slope in flat steps, too fine to be seen as such. */
export function slopedPieces(
  from: Position,
  to: Position,
  fromElevation: number,
  toElevation: number,
): RibbonPiece[] {
  const rise = toElevation - fromElevation;
  const count =
    rise === 0
      ? 1
      : Math.max(
          Math.ceil(distanceInMetres(from, to) / RIBBON_PIECE_LENGTH_METRES),
          Math.ceil(Math.abs(rise) / RIBBON_PIECE_CLIMB_METRES),
        );
  const pointAt = (share: number): Position => [
    from[0] + (to[0] - from[0]) * share,
    from[1] + (to[1] - from[1]) * share,
  ];
  return Array.from({length: count}, (_, k) =>
    runPiece(
      pointAt(k / count),
      pointAt((k + 1) / count),
      fromElevation + (rise * (k + 0.5)) / count,
      0,
    ),
  );
}

export function runPiece(
  from: Position,
  to: Position,
  elevation: number,
  climb: number,
): RibbonPiece {
  return {
    type: 'Feature',
    properties: {elevation, climb},
    geometry: {type: 'LineString', coordinates: [from, to]},
  };
}

function pathElevations({nodeIds, coordinates}: PathPart): number[] {
  const elevations = coordinates.map(
    (_, i) => nodeElevations.get(nodeIds[Math.min(i, nodeIds.length - 1)]) ?? 0,
  );
  if (coordinates.length < 2) return elevations;

  // A followed route starts where the user is, somewhere behind the node that it names first.
  const [start, next] = coordinates;
  const node = routingGraph.getNode(nodeIds[0])?.data.at ?? start;
  const legLength = distanceInMetres(node, next);
  if (legLength > 0) {
    const share = Math.min(1, distanceInMetres(node, start) / legLength);
    elevations[0] += (elevations[1] - elevations[0]) * share;
  }
  return elevations;
}

function flightBetween(nodeId: string, otherId: string): FireExitFlight | undefined {
  const number = FLIGHT_NODE_PATTERN.exec(nodeId)?.[1];
  if (!number || number !== FLIGHT_NODE_PATTERN.exec(otherId)?.[1]) return undefined;
  return FIRE_EXIT_FLIGHTS.get(Number(number));
}

/** A staircase: each storey climbs one flight, turns on the landing and climbs back on the other. */
function flightPieces(
  flight: FireExitFlight,
  low: Position,
  high: Position,
  bottom: number,
  climb: number,
): RibbonPiece[] {
  const {stepCount, treadDepth, laneWidth} = flight;
  const storeys = Math.max(1, Math.round(climb / TYPICAL_FLOOR_HEIGHT));
  const storeyHeight = climb / storeys;
  const stepRise = storeyHeight / 2 / stepCount;

  const footEdge = -treadDepth / 2;
  const topEdge = (stepCount - 0.5) * treadDepth;
  const landingLine = topEdge + laneWidth / 2;
  const turnLine = footEdge - laneWidth / 2;
  const returnLane = flight.returnSide * laneWidth;
  type Spot = [along: number, across: number];
  const piece = (from: Spot, to: Spot, elevation: number, rise = 0) =>
    runPiece(pointOnFlight(flight, ...from), pointOnFlight(flight, ...to), elevation, rise);

  const foot = pointOnFlight(flight, footEdge, 0);
  const pieces = [runPiece(low, foot, bottom, 0)];
  for (let storey = 0; storey < storeys; storey++) {
    const base = bottom + storey * storeyHeight;
    const landing = base + storeyHeight / 2;
    const top = base + storeyHeight;
    for (let step = 0; step < stepCount; step++) {
      const near = footEdge + step * treadDepth;
      pieces.push(piece([near, 0], [near + treadDepth, 0], base + step * stepRise, stepRise));
    }
    pieces.push(
      piece([topEdge, 0], [landingLine, 0], landing),
      piece([landingLine, 0], [landingLine, returnLane], landing),
      piece([landingLine, returnLane], [topEdge, returnLane], landing),
    );
    for (let step = 0; step < stepCount; step++) {
      const near = topEdge - step * treadDepth;
      pieces.push(
        piece(
          [near, returnLane],
          [near - treadDepth, returnLane],
          landing + step * stepRise,
          stepRise,
        ),
      );
    }
    pieces.push(
      piece([footEdge, returnLane], [turnLine, returnLane], top),
      piece([turnLine, returnLane], [turnLine, 0], top),
      piece([turnLine, 0], [footEdge, 0], top),
    );
  }
  pieces.push(runPiece(foot, high, bottom + climb, 0));
  return pieces;
}

const polygonOf = (ring: Position[]): Polygon => ({type: 'Polygon', coordinates: [ring]});
