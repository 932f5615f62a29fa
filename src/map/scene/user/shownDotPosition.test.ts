import {expect, test} from 'vitest';
import {FLOORS, findFloor} from '../../../building/floors';
import {distanceInMetres, movedBy, type Position} from '../../../building/geometry';
import {roomLabelPoint} from '../../../building/roomLabels';
import {findRoute} from '../../../building/routes/routes';
import {routingGraph} from '../../../building/routes/routingGraph';
import {corridorNetwork, corridorPathBetween, nearestCorridorSpot} from './corridorNetwork';
import {shownDotPosition} from './shownDotPosition';

const at = (nodeId: string) => routingGraph.getNode(nodeId)!.data.at;
const route = findRoute(routingGraph, 'ORV-17-CORR-004', 'ORV-17-CORR-006')!;
const [start, next] = route.coordinates;
const along = (Math.atan2(next[0] - start[0], next[1] - start[1]) * 180) / Math.PI;
const middle: Position = [(start[0] + next[0]) / 2, (start[1] + next[1]) / 2];

test.each<[string, number, number, boolean]>([
  ['near the route', 5.9, 17, true],
  ['far from the route', 6.1, 17, false],
  ['on another floor', 1, 18, false],
])('a dot %s', (_, metres, level, isSnapped) => {
  const position = movedBy(start, along + 180, metres);
  const shown = shownDotPosition(position, level, route, true, false);
  expect(shown).toEqual(isSnapped ? start : position);
});

test('a dot in a closed room waits in the corridor at the nearest door', () => {
  const room = findFloor(17).data.features.find(({properties}) => properties.name === 'Room 1701')!;
  const inside = roomLabelPoint(room.properties, room.geometry);
  const door = at(room.properties.door_node!);
  const shown = shownDotPosition(inside, 17, null, false, true);
  expect(shown).toEqual(nearestCorridorSpot(door, 17)!.at);
  expect(distanceInMetres(shown, door)).toBeLessThan(4);
});

test('corridors pull a dot indoors, never one outdoors', () => {
  const away = movedBy(middle, along + 90, 1);
  expect(distanceInMetres(shownDotPosition(away, 17, null, false, true), away)).toBeGreaterThan(
    0.5,
  );
  expect(shownDotPosition(away, 1, null, false, true, true)).toBe(away);
  expect(shownDotPosition(away, 5, null, false, true)).toBe(away);
});

test('the way between two places of a floor keeps to its corridors', () => {
  const [from, to] = [at('ORV-17-CORR-004'), at('ORV-17-CORR-010')];
  const path = corridorPathBetween(from, to, 17)!;
  expect(path[0]).toBe(from);
  expect(path[path.length - 1]).toBe(to);
  for (let i = 1; i < path.length; i++) {
    const half: Position = [(path[i - 1][0] + path[i][0]) / 2, (path[i - 1][1] + path[i][1]) / 2];
    expect(distanceInMetres(nearestCorridorSpot(half, 17)!.at, half)).toBeLessThan(0.01);
  }
  expect(corridorPathBetween(from, to, 5)).toBeNull();
});

test('no floor lets a dot into a doorway of a closed room, a lift or onto stairs', () => {
  for (const {level} of FLOORS) {
    const {segments, closedRooms} = corridorNetwork(level);
    const doors = new Set(closedRooms.flatMap(room => room.doors));
    expect(segments.length).toBeGreaterThan(5);
    expect(segments.filter(({start, end}) => doors.has(start) || doors.has(end))).toEqual([]);
    expect(segments.filter(s => /LIFT|STAIR/.test(s.fromNodeId + s.toNodeId))).toEqual([]);
  }
});
