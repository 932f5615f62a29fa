import {distanceInMetres, type Position} from '../../building/geometry';
import {routingGraph, VERTICAL_LINKS} from '../../building/routes/routingGraph';

type StairOrLiftPoint = {floorId: string; at: Position};

export const NEAR_STAIRS_OR_LIFT_METRES = 8;

let points: StairOrLiftPoint[] | undefined;

/** Whether the user could change floors right here. */
export function isNearStairsOrLift(at: Position, floorId: string | null): boolean {
  points ??= stairOrLiftPoints();
  return points.some(
    point =>
      point.floorId === floorId && distanceInMetres(point.at, at) <= NEAR_STAIRS_OR_LIFT_METRES,
  );
}

function stairOrLiftPoints(): StairOrLiftPoint[] {
  const ids = new Set(VERTICAL_LINKS.flatMap(({fromNode, toNode}) => [fromNode, toNode]));
  return [...ids].flatMap(id => routingGraph.getNode(id)?.data ?? []);
}
