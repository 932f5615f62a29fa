/** A graph whose links are walked both ways. */
export type Graph<N, L> = {
  addNode(id: string, data: N): void;
  /** Both nodes must be there. */
  addLink(fromId: string, toId: string, data: L): void;
  getNode(id: string): GraphEntry<N, L> | undefined;
  /** Finds a link only in the direction in which it was added. */
  getLink(fromId: string, toId: string): GraphLink<N, L> | undefined;
  /** In the order in which the nodes were added. */
  forEachNode(visit: (node: GraphEntry<N, L>) => void): void;
  forEachLink(visit: (link: GraphLink<N, L>) => void): void;
};

export type GraphLink<N, L> = {from: GraphEntry<N, L>; to: GraphEntry<N, L>; data: L};
export type GraphEntry<N, L> = {
  id: string;
  data: N;
  /** Place in the order of the nodes. */
  index: number;
  /** Those that begin or end here. */
  links: GraphLink<N, L>[];
};

export type SearchOptions<N, L> = {
  /** Cost of a link; never negative. */
  distance(from: GraphEntry<N, L>, to: GraphEntry<N, L>, link: GraphLink<N, L>): number;
  /** At most the cost from a node to the target; 0 when nothing is known. */
  heuristic(from: GraphEntry<N, L>, to: GraphEntry<N, L>): number;
  /** True leaves a link out. */
  blocked(from: GraphEntry<N, L>, to: GraphEntry<N, L>, link: GraphLink<N, L>): boolean;
};

export function createGraph<N, L>(): Graph<N, L> {
  const nodes = new Map<string, GraphEntry<N, L>>();
  const links: GraphLink<N, L>[] = [];
  return {
    addNode(id, data) {
      nodes.set(id, {id, data, index: nodes.size, links: []});
    },
    addLink(fromId, toId, data) {
      const from = nodes.get(fromId);
      const to = nodes.get(toId);
      if (!from || !to) throw new Error(`A link joins unknown nodes: ${fromId} → ${toId}`);
      const link = {from, to, data};
      links.push(link);
      from.links.push(link);
      to.links.push(link);
    },
    getNode: id => nodes.get(id),
    getLink: (fromId, toId) =>
      nodes.get(fromId)?.links.find(({from, to}) => from.id === fromId && to.id === toId),
    forEachNode: visit => nodes.forEach(node => void visit(node)),
    forEachLink: visit => links.forEach(link => void visit(link)),
  };
}

/**
 * Finds the cheapest path. The nodes come from the target back to the source; fewer than two mean
 * that there is no way.
 */
export function aStar<N, L>(graph: Graph<N, L>, options: SearchOptions<N, L>) {
  return {
    find(fromId: string, toId: string): GraphEntry<N, L>[] {
      const from = graph.getNode(fromId);
      const to = graph.getNode(toId);
      return from && to ? cheapestPath(from, to, options) : [];
    },
  };
}

type Visit<N, L> = {
  node: GraphEntry<N, L>;
  previous: Visit<N, L> | null;
  cost: number;
  /** The cost so far and the least that may follow. */
  estimate: number;
};

function cheapestPath<N, L>(
  source: GraphEntry<N, L>,
  target: GraphEntry<N, L>,
  {distance, heuristic, blocked}: SearchOptions<N, L>,
): GraphEntry<N, L>[] {
  const costs: number[] = [];
  const open: Visit<N, L>[] = [];
  costs[source.index] = 0;
  push(open, {node: source, previous: null, cost: 0, estimate: heuristic(source, target)});
  for (let visit = pop(open); visit; visit = pop(open)) {
    const {node, cost} = visit;
    if (node === target) return trail(visit);
    // A cheaper way to this node was found after this one had been queued.
    if (cost > costs[node.index]) continue;
    for (const link of node.links) {
      const to = link.from === node ? link.to : link.from;
      if (blocked(node, to, link)) continue;
      const costThere = cost + distance(node, to, link);
      if (costThere >= (costs[to.index] ?? Infinity)) continue;
      costs[to.index] = costThere;
      const estimate = costThere + heuristic(to, target);
      push(open, {node: to, previous: visit, cost: costThere, estimate});
    }
  }
  return [];
}

function trail<N, L>(last: Visit<N, L>): GraphEntry<N, L>[] {
  const nodes: GraphEntry<N, L>[] = [];
  for (let visit: Visit<N, L> | null = last; visit; visit = visit.previous) nodes.push(visit.node);
  return nodes;
}

// The open visits form a binary heap: no visit is dearer than the two behind it, at twice its place.

function push<V extends {estimate: number}>(heap: V[], visit: V) {
  let place = heap.length;
  while (place > 0) {
    const parent = (place - 1) >> 1;
    if (heap[parent].estimate <= visit.estimate) break;
    heap[place] = heap[parent];
    place = parent;
  }
  heap[place] = visit;
}

function pop<V extends {estimate: number}>(heap: V[]): V | undefined {
  const first = heap[0];
  const last = heap.pop();
  if (!last || heap.length === 0) return first;
  let place = 0;
  for (;;) {
    let child = 2 * place + 1;
    if (child >= heap.length) break;
    if (child + 1 < heap.length && heap[child + 1].estimate < heap[child].estimate) child++;
    if (heap[child].estimate >= last.estimate) break;
    heap[place] = heap[child];
    place = child;
  }
  heap[place] = last;
  return first;
}
