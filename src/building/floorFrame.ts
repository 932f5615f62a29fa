import type {Floor} from './floors';
import {bearingInDegrees, distanceInMetres, movedBy, type Position} from './geometry';
import type {Shape} from './layers';

/** Metres along and across the floor's walls from the corner of its bounding rectangle. */
export type GridMetres = [along: number, across: number];
export type GridFrame = {
  origin: Position;
  /** The first axis; the second points a quarter turn to its left. */
  bearing: number;
  size: GridMetres;
};

/** The closed ring of a square in the middle of the floor, along its walls. */
export function squareAlongFloor(floor: Floor, sideMetres: number): Position[] {
  const frame = frameOf(floor);
  const corner: GridMetres = [(frame.size[0] - sideMetres) / 2, (frame.size[1] - sideMetres) / 2];
  return ringAt(frame, corner, sideMetres);
}

const frames = new WeakMap<Floor, GridFrame>();

/** Worked out once for each floor. */
export function frameOf(floor: Floor): GridFrame {
  const known = frames.get(floor);
  if (known) return known;
  const rings = floor.floorBase.features.flatMap(({geometry}) => outlinesOf(geometry));
  const bearing = longestWallBearing(rings);
  const anchor = rings[0][0];
  const corners = rings.flat().map(position => toGridMetres(anchor, bearing, position));
  const along = corners.map(corner => corner[0]);
  const across = corners.map(corner => corner[1]);
  const start: GridMetres = [Math.min(...along), Math.min(...across)];
  const frame: GridFrame = {
    origin: fromGridMetres(anchor, bearing, start),
    bearing,
    size: [Math.max(...along) - start[0], Math.max(...across) - start[1]],
  };
  frames.set(floor, frame);
  return frame;
}

function longestWallBearing(rings: Position[][]): number {
  let bearing = 0;
  let longest = 0;
  for (const ring of rings) {
    for (let i = 1; i < ring.length; i++) {
      const metres = distanceInMetres(ring[i - 1], ring[i]);
      if (metres <= longest) continue;
      longest = metres;
      bearing = bearingInDegrees(ring[i - 1], ring[i]);
    }
  }
  return bearing;
}

/** The closed ring of a square. */
export function ringAt({origin, bearing}: GridFrame, [along, across]: GridMetres, side: number) {
  const corners: GridMetres[] = [
    [along, across],
    [along + side, across],
    [along + side, across + side],
    [along, across + side],
    [along, across],
  ];
  return corners.map(corner => fromGridMetres(origin, bearing, corner));
}

const outlinesOf = (shape: Shape) =>
  shape.type === 'Polygon' ? [shape.coordinates[0]] : shape.coordinates.map(([outline]) => outline);

export function toGridMetres(origin: Position, bearing: number, position: Position): GridMetres {
  const metres = distanceInMetres(origin, position);
  const turn = ((bearing - bearingInDegrees(origin, position)) * Math.PI) / 180;
  return [metres * Math.cos(turn), metres * Math.sin(turn)];
}

export const fromGridMetres = (origin: Position, bearing: number, [along, across]: GridMetres) =>
  movedBy(movedBy(origin, bearing, along), bearing - 90, across);
