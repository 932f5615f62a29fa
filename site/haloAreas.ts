import {Clipper, EndType, FillRule, JoinType, type PathsD} from 'clipper2-ts';
import type {Position} from '../src/building/geometry';
import type {Layer, Shape, StoredRoomProperties} from '../src/building/layers';
import {HALO_WALL_GAP_METRES, isOpenArea, openAreasKey} from '../src/building/openAreas';
import {toGrid, toPosition} from './frame';

/** Corners that stand out less than this aren't seen. */
const TOLERANCE_METRES = 0.02;
/** Decimals of a metre that the clipping keeps. */
export const PRECISION = 3;
const MITER_LIMIT = 2;

/**
 * Where on a level the halo around the user's dot may reach: inside each closed room, and across all
 * open areas together, always a little clear of the walls. Each area is a list of rings with the
 * area on their left. Phones would take seconds for it.
 */
export function haloAreas(
  level: number,
  rooms: Layer<Shape, StoredRoomProperties>,
  walls: Layer<Shape, unknown>,
): Record<string, Position[][]> {
  const wallPaths = walls.features.flatMap(({geometry}) => pathsOf(geometry));
  const clearOfWalls = (shapes: Shape[]): Position[][] => {
    const inside = Clipper.unionD(shapes.flatMap(pathsOf), [], FillRule.NonZero, PRECISION);
    const between = Clipper.differenceD(inside, wallPaths, FillRule.NonZero, PRECISION);
    const clear = Clipper.inflatePathsD(
      between,
      -HALO_WALL_GAP_METRES,
      JoinType.Miter,
      EndType.Polygon,
      MITER_LIMIT,
      PRECISION,
    );
    return Clipper.simplifyPathsD(clear, TOLERANCE_METRES).map(closedRing);
  };

  const isOpen = ({properties}: {properties: StoredRoomProperties}) =>
    isOpenArea(properties.category);
  const open = rooms.features.filter(isOpen);
  const closed = rooms.features.filter(room => !isOpen(room));
  return Object.fromEntries([
    [openAreasKey(level), clearOfWalls(open.map(({geometry}) => geometry))],
    ...closed.map(room => [room.properties.room_id, clearOfWalls([room.geometry])]),
  ]);
}

/** Outlines anticlockwise and holes clockwise, so that overlapping shapes add up. */
export function pathsOf({type, coordinates}: Shape): PathsD {
  const polygons = type === 'Polygon' ? [coordinates] : coordinates;
  return polygons.flatMap(rings =>
    rings.map((ring, i) => {
      const path = ring.slice(1).map(position => {
        const [x, y] = toGrid(position);
        return {x, y};
      });
      const isOutline = i === 0;
      return Clipper.isPositiveD(path) === isOutline ? path : path.reverse();
    }),
  );
}

function closedRing(path: {x: number; y: number}[]): Position[] {
  const ring = path.map(({x, y}) => toPosition([x, y]));
  return [...ring, ring[0]];
}
