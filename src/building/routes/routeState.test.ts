import {describe, expect, test} from 'vitest';
import {doorNodesOf} from '../destinations';
import {distanceInMetres, movedBy, type Position} from '../geometry';
import {ROOM_POIS} from '../roomDirectory';
import {ASSEMBLY_AREA} from './outdoorPaths';
import {createRouteHolder, type RouteState} from './routeState';
import type {Route} from './routes';
import {nodeLevel, routingGraph} from './routingGraph';

const positionOf = (id: string): Position => routingGraph.getNode(id)!.data.at;
const startAt = (id: string) => ({position: positionOf(id), level: nodeLevel(id)});
const endOf = (route: Route | null) => route!.coordinates[route!.coordinates.length - 1];

function follow(begin: (state: RouteState) => unknown) {
  const holder = createRouteHolder();
  begin(holder.current());
  holder.current().start();
  return holder;
}

test('the default evacuation leaves by the main gates', () => {
  const route = createRouteHolder().current().previewEvacuation('gates');
  expect(route?.nodeIds.map(id => id.replace('ORV-1-', ''))).toEqual([
    'CORR-005',
    'CORR-004',
    'CORR-001',
    'STAIR-S06',
    'STAIR-S05',
    'STAIR-S01',
    'EXIT-1',
    ...[1, 2, 3, 4, 5, 6].map(i => `OUT-GATES-STAIRS-1-2-${i}`),
    'OUT-FIELD',
  ]);
});

test('a preview knows its destination, and a room without a door has no route', () => {
  const holder = createRouteHolder();
  holder.current().preview('Room 1713');
  expect(holder.current()).toMatchObject({
    status: 'preview',
    destinationName: 'Room 1713',
    destinationLevel: 17,
    instruction: null,
  });
  expect(holder.current().preview('Nowhere')).toBeNull();
  expect(holder.current()).toMatchObject({status: 'no-route', route: null});
});

describe('following', () => {
  test('walking to the room three floors above arrives there and not below', () => {
    const from = doorNodesOf('Room 1713')[0];
    const above = 'Room 2013';
    expect(doorNodesOf(above)[0]).toBe(from.replace('17', '20'));
    const holder = follow(state => state.preview(above, startAt(from)));
    const route = holder.current().route!;
    route.nodeIds.forEach((id, i) => {
      holder.current().placeUser(route.coordinates[i], nodeLevel(id));
      if (nodeLevel(id) < 20) expect(holder.current().hasArrived).toBe(false);
    });
    expect(holder.current().hasArrived).toBe(true);
  });

  test('the way shown begins at the user and shrinks', () => {
    const holder = follow(state => state.preview('Room 1713', startAt('ORV-17-CORR-041')));
    const {route, placeUser} = holder.current();
    placeUser(route!.coordinates[2], 17);
    const ahead = holder.current().route!;
    expect(ahead.coordinates[0]).toEqual(route!.coordinates[2]);
    expect(ahead.lengthMetres).toBeLessThan(route!.lengthMetres);
  });

  test('standing on a floor that the route does not touch finds a new one', () => {
    const holder = follow(state => state.preview('Room 1713', startAt('ORV-17-CORR-041')));
    holder.current().placeUser(positionOf('ORV-18-CORR-041'), 18);
    const {route, destinationName, status} = holder.current();
    expect(route?.nodeIds[0]).toMatch(/^ORV-18/);
    expect([status, destinationName]).toEqual(['active', 'Room 1713']);
  });

  test('a new way that cannot be found leaves the old one, until a move finds one', () => {
    const holder = follow(state => state.previewEvacuation('gates'));
    const before = holder.current().route!;
    // No node of the graph stands on level 5.
    holder.current().placeUser(before.coordinates[0], 5);
    expect(holder.current()).toMatchObject({status: 'active', hasArrived: false});
    expect(endOf(holder.current().route)).toEqual(endOf(before));
    holder.current().placeUser(positionOf('ORV-2-CORR-001'), 2);
    expect(holder.current().route?.nodeIds[0]).toMatch(/^ORV-2/);
  });

  test('a search that finds nothing leaves the route under way', () => {
    const holder = follow(state => state.preview('Room 1713'));
    const before = holder.current();
    expect(before.preview('Nowhere', null, true)).toBeNull();
    expect(holder.current()).toBe(before);
  });

  test('quick steps add up, and walls stop them', () => {
    const holder = createRouteHolder();
    const {placeUser, moveUser} = holder.current();
    const {center} = ROOM_POIS.find(({name}) => name === 'Room 1713')!;
    const metresMoved = () => distanceInMetres(center, holder.current().userPosition);
    placeUser(center, 17);
    moveUser(48, 0.5);
    moveUser(48, 0.5);
    expect(metresMoved()).toBeCloseTo(1, 3);
    for (let i = 0; i < 200; i++) moveUser(48, 0.5);
    expect(metresMoved()).toBeLessThan(8);
    expect(holder.current().userLevel).toBe(17);
  });
});

describe('in an emergency', () => {
  const isByLift = (route: Route | null) => route!.nodeIds.some(id => id.includes('LIFT'));

  test('every route to a room keeps off the lifts, also those that replace it', () => {
    const holder = follow(state =>
      state.preview('1F Common Entrance 1', startAt('ORV-20-LIFT-1'), true),
    );
    expect(isByLift(holder.current().route)).toBe(false);
    holder.current().placeUser(positionOf('ORV-21-CORR-001'), 21);
    expect(holder.current().route?.nodeIds[0]).toMatch(/^ORV-21/);
    expect(isByLift(holder.current().route)).toBe(false);
    expect(isByLift(holder.current().previewAlternative('Room 1713'))).toBe(false);
    expect(isByLift(holder.current().confirmReroute())).toBe(false);
    expect(isByLift(holder.current().rerouteTo('1F Common Entrance 1'))).toBe(false);
    holder.current().end();
    expect(isByLift(holder.current().preview('1F Common Entrance 1'))).toBe(true);
  });

  test('whoever stands at a lift is led away from it', () => {
    for (const level of [1, 2, 17, 18, 19, 20, 21]) {
      for (const lift of [1, 2, 3, 4]) {
        const start = startAt(`ORV-${level}-LIFT-${lift}`);
        const {previewEvacuation} = createRouteHolder().current();
        expect(isByLift(previewEvacuation('gates', start))).toBe(false);
        expect(isByLift(previewEvacuation('footbridge', start))).toBe(false);
      }
    }
  });

  test('changing the side of the building keeps the route active', () => {
    const holder = follow(state => state.previewEvacuation('gates'));
    holder.current().switchEvacuation('footbridge');
    expect(holder.current()).toMatchObject({status: 'active', evacuationKind: 'footbridge'});
    expect(holder.current().route?.nodeIds).toContain('ORV-2-EXIT-1');
  });

  const outside = () => {
    const holder = follow(state => state.previewEvacuation('gates'));
    holder.current().setIsOutdoors(true);
    return holder;
  };

  test('outdoors only the walkway counts', () => {
    const holder = outside();
    const {route, placeUser} = holder.current();
    placeUser(route!.coordinates[route!.coordinates.length - 4], 1);
    expect(holder.current().route?.nodeIds[0]).toMatch(/^OUT-/);
    expect(holder.current().hasArrived).toBe(false);
  });

  test.each([
    ['14 m past the last point', (end: Position) => movedBy(end, 90, 14), true],
    ['16 m past it', (end: Position) => movedBy(end, 90, 16), false],
    ['the middle of the field', fieldCentre, true],
  ])('%s', (_, place, hasArrived) => {
    const holder = outside();
    holder.current().placeUser(place(endOf(holder.current().route)), 1);
    expect(holder.current().hasArrived).toBe(hasArrived);
  });
});

function fieldCentre(): Position {
  const [a, , b] = ASSEMBLY_AREA.features[0].geometry.coordinates[0];
  return [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];
}
