import type {Position} from './geometry';
import type {Shape} from './layers';

/** Whether a shape contains a point: its outline belongs to it, its holes don't. */
export function shapeContains(shape: Shape, point: Position): boolean {
  return shape.type === 'Polygon'
    ? polygonContains(shape.coordinates, point)
    : shape.coordinates.some(rings => polygonContains(rings, point));
}

export function polygonContains(rings: Position[][], point: Position): boolean {
  const [outline, ...holes] = rings.map(ring => sideOfRing(ring, point));
  return outline !== 'outside' && holes.every(side => side !== 'inside');
}

/** Area of a ring in square degrees, good for comparing neighbours. */
export function ringArea(ring: Position[]): number {
  let doubled = 0;
  for (let i = 1; i < ring.length; i++) {
    // Measured from the first position: far from the origin the products would drown the area.
    const ax = ring[i - 1][0] - ring[0][0];
    const ay = ring[i - 1][1] - ring[0][1];
    doubled += ax * (ring[i][1] - ring[0][1]) - (ring[i][0] - ring[0][0]) * ay;
  }
  return Math.abs(doubled) / 2;
}

function sideOfRing(ring: Position[], [x, y]: Position): 'inside' | 'outside' | 'on' {
  let isInside = false;
  for (let i = 1; i < ring.length; i++) {
    const [ax, ay] = ring[i - 1];
    const [bx, by] = ring[i];
    const side = (bx - ax) * (y - ay) - (by - ay) * (x - ax);
    const isBetween =
      x >= Math.min(ax, bx) &&
      x <= Math.max(ax, bx) &&
      y >= Math.min(ay, by) &&
      y <= Math.max(ay, by);
    if (side === 0 && isBetween) return 'on';
    if (ay > y !== by > y && side > 0 === by > ay) isInside = !isInside;
  }
  return isInside ? 'inside' : 'outside';
}
