import {expect, test} from 'vitest';
import {aStar, createGraph, type Graph} from './graphSearch';

type Link = {length: number; isClosed: boolean};

const search = (graph: Graph<null, Link>) =>
  aStar(graph, {
    distance: (_from, _to, link) => link.data.length,
    heuristic: () => 0,
    blocked: (_from, _to, link) => link.data.isClosed,
  });

test('finds the cheapest open path of random graphs, as trying everything does', () => {
  const random = randomNumbers(7);
  for (let run = 0; run < 60; run++) {
    const graph = createGraph<null, Link>();
    const size = 12;
    for (let i = 0; i < size; i++) graph.addNode(`${i}`, null);
    const costs = Array.from({length: size}, (_, i) =>
      Array.from({length: size}, (_, j) => (i === j ? 0 : Infinity)),
    );
    for (let n = 0; n < 20; n++) {
      const [a, b] = [Math.floor(random() * size), Math.floor(random() * size)];
      if (a === b || graph.getLink(`${a}`, `${b}`) || graph.getLink(`${b}`, `${a}`)) continue;
      const link = {length: Math.floor(random() * 9), isClosed: random() < 0.2};
      graph.addLink(`${a}`, `${b}`, link);
      if (!link.isClosed) costs[a][b] = costs[b][a] = link.length;
    }
    for (let via = 0; via < size; via++) {
      for (const row of costs) {
        for (let to = 0; to < size; to++) row[to] = Math.min(row[to], row[via] + costs[via][to]);
      }
    }
    for (let from = 0; from < size; from++) {
      for (let to = 0; to < size; to++) {
        const path = search(graph).find(`${from}`, `${to}`);
        expect(pathCost(graph, path)).toBe(costs[from][to]);
        if (path.length > 0) expect([path.at(-1)?.id, path[0].id]).toEqual([`${from}`, `${to}`]);
      }
    }
  }
});

test('a link is found in the direction in which it was added, and walked both ways', () => {
  const graph = createGraph<null, Link>();
  graph.addNode('a', null);
  graph.addNode('b', null);
  graph.addLink('a', 'b', {length: 1, isClosed: false});
  expect(graph.getLink('a', 'b')?.data.length).toBe(1);
  expect(graph.getLink('b', 'a')).toBeUndefined();
  expect(search(graph).find('b', 'a')).toHaveLength(2);
  expect(search(graph).find('b', 'nowhere')).toHaveLength(0);
});

function pathCost(graph: Graph<null, Link>, path: {id: string}[]): number {
  if (path.length === 0) return Infinity;
  let cost = 0;
  for (let i = 1; i < path.length; i++) {
    const [a, b] = [path[i - 1].id, path[i].id];
    const link = graph.getLink(a, b) ?? graph.getLink(b, a);
    cost += !link || link.data.isClosed ? Number.NaN : link.data.length;
  }
  return cost;
}

function randomNumbers(seed: number) {
  let state = seed;
  return () => {
    state = (state * 16807) % 2147483647;
    return state / 2147483647;
  };
}
