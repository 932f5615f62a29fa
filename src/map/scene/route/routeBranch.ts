import type {Position} from '../../../building/geometry';
import type {Route} from '../../../building/routes/routes';

type Path = Pick<Route, 'nodeIds' | 'coordinates'>;

/**
 * The part of an alternative that leaves the route, from where the two part. A followed route loses
 * its beginning as the user walks, so they are compared from the first node that both still have.
 */
export function routeBranch(route: Path | null, alternative: Path | null): Position[] | null {
  if (!route || !alternative) return null;
  const {nodeIds, coordinates} = alternative;
  const start = nodeIds.findIndex(id => route.nodeIds.includes(id));
  if (start < 0) return coordinates.length < 2 ? null : coordinates;

  const offset = route.nodeIds.indexOf(nodeIds[start]) - start;
  let parting = start;
  while (
    parting + 1 < nodeIds.length &&
    nodeIds[parting + 1] === route.nodeIds[parting + 1 + offset]
  ) {
    parting++;
  }
  const branch = coordinates.slice(parting);
  return branch.length < 2 ? null : branch;
}
