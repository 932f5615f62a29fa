import {describe, expect, test} from 'vitest';
import {doorNodesOf} from '../destinations';
import {bearingInDegrees, distanceInMetres, movedBy, type Position} from '../geometry';
import {ROOM_POIS} from '../roomDirectory';
import {ASSEMBLY_AREA} from './outdoorPaths';
import {createRouteStore, type RouteState} from './routeState';
import type {Route} from './routes';
import {nodeLevel, routingGraph} from './routingGraph';

const positionOf = (id: string): Position => routingGraph.getNode(id)!.data.at;
const startAt = (id: string) => ({position: positionOf(id), level: nodeLevel(id)});
const endOf = (route: Route | null) => route!.coordinates[route!.coordinates.length - 1];

function follow(begin: (state: RouteState) => unknown) {
  const store = createRouteStore();
  begin(store.getState());
  store.getState().start();
  return store;
}

test('the default evacuation leaves by the main gates', () => {
  const route = createRouteStore().getState().previewEvacuation('gates');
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
  const store = createRouteStore();
  store.getState().preview('Room 1713');
  expect(store.getState()).toMatchObject({
    status: 'preview',
    destinationName: 'Room 1713',
    destinationLevel: 17,
    instruction: null,
  });
  expect(store.getState().preview('Nowhere')).toBeNull();
  expect(store.getState()).toMatchObject({status: 'no-route', route: null});
});

describe('following', () => {
  test('walking to the room three floors above arrives there and not below', () => {
    const from = doorNodesOf('Room 1713')[0];
    const above = 'Room 2013';
    expect(doorNodesOf(above)[0]).toBe(from.replace('17', '20'));
    const store = follow(state => state.preview(above, startAt(from)));
    const route = store.getState().route!;
    route.nodeIds.forEach((id, i) => {
      store.getState().placeUser(route.coordinates[i], nodeLevel(id));
      if (nodeLevel(id) < 20) expect(store.getState().hasArrived).toBe(false);
    });
    expect(store.getState().hasArrived).toBe(true);
  });

  test('whoever is seen some metres into the room has arrived', () => {
    const store = follow(state => state.preview('Room 1713', startAt('ORV-17-CORR-041')));
    const {route, placeUser} = store.getState();
    const [beforeDoor, door] = route!.coordinates.slice(-2);
    placeUser(movedBy(door, bearingInDegrees(beforeDoor, door), 4), 17);
    expect(store.getState().hasArrived).toBe(true);
  });

  test('the way shown begins at the user and shrinks', () => {
    const store = follow(state => state.preview('Room 1713', startAt('ORV-17-CORR-041')));
    const {route, placeUser} = store.getState();
    placeUser(route!.coordinates[2], 17);
    const ahead = store.getState().route!;
    expect(ahead.coordinates[0]).toEqual(route!.coordinates[2]);
    expect(ahead.lengthMetres).toBeLessThan(route!.lengthMetres);
  });

  test('standing on a floor that the route does not touch finds a new one', () => {
    const store = follow(state => state.preview('Room 1713', startAt('ORV-17-CORR-041')));
    store.getState().placeUser(positionOf('ORV-18-CORR-041'), 18);
    const {route, destinationName, status} = store.getState();
    expect(route?.nodeIds[0]).toMatch(/^ORV-18/);
    expect([status, destinationName]).toEqual(['active', 'Room 1713']);
  });

  test('a new way that cannot be found leaves the old one, until a move finds one', () => {
    const store = follow(state => state.previewEvacuation('gates'));
    const before = store.getState().route!;
    // No node of the graph stands on level 5.
    store.getState().placeUser(before.coordinates[0], 5);
    expect(store.getState()).toMatchObject({status: 'active', hasArrived: false});
    expect(endOf(store.getState().route)).toEqual(endOf(before));
    store.getState().placeUser(positionOf('ORV-2-CORR-001'), 2);
    expect(store.getState().route?.nodeIds[0]).toMatch(/^ORV-2/);
  });

  test('a search that finds nothing leaves the route under way', () => {
    const store = follow(state => state.preview('Room 1713'));
    const before = store.getState();
    expect(before.preview('Nowhere', null, true)).toBeNull();
    expect(store.getState()).toBe(before);
  });

  test('quick steps add up, and walls stop them', () => {
    const store = createRouteStore();
    const {placeUser, moveUser} = store.getState();
    const {center} = ROOM_POIS.find(({name}) => name === 'Room 1713')!;
    const metresMoved = () => distanceInMetres(center, store.getState().userPosition);
    placeUser(center, 17);
    moveUser(48, 0.5);
    moveUser(48, 0.5);
    expect(metresMoved()).toBeCloseTo(1, 3);
    for (let i = 0; i < 200; i++) moveUser(48, 0.5);
    expect(metresMoved()).toBeLessThan(8);
    expect(store.getState().userLevel).toBe(17);
  });
});

describe('on the stairs and in lifts', () => {
  const instruction = (store: ReturnType<typeof follow>) => store.getState().instruction?.text;
  const DOWN = 'Take the stairs to floor 2';
  const beside = (id: string, metres: number) => movedBy(positionOf(id), 48, metres);

  const onStairs = () => {
    const store = follow(state =>
      state.previewEvacuation('footbridge', startAt('ORV-18-CORR-006')),
    );
    const {route, placeUser} = store.getState();
    const stairs = route!.nodeIds.find(id => id.includes('STAIR'))!;
    expect(instruction(store)).toBe('Turn left');
    placeUser(positionOf(stairs), 18);
    return {store, stairs, placeUser};
  };

  test('the floor to get off at is named until the user is there', () => {
    const {store, stairs, placeUser} = onStairs();
    const end = endOf(store.getState().route);
    for (const [metres, level] of [
      [12, 18],
      [-15, 17],
      [9, 17],
    ]) {
      placeUser(beside(stairs, metres), level);
      expect(instruction(store)).toBe(DOWN);
      expect(store.getState().floorChange).toMatchObject({kind: 'stairs', toLevel: 2});
    }
    placeUser(positionOf(stairs.replace('18', '2')), 2);
    expect(instruction(store)).toMatch(/^Turn/);
    expect(store.getState().floorChange).toBeNull();
    expect(endOf(store.getState().route)).toEqual(end);
  });

  test.each([
    ['another exit', (state: RouteState) => state.switchEvacuation('gates')],
    ['the same exit anew', (state: RouteState) => state.previewEvacuation('footbridge')],
  ])('the way to %s goes on from there', (_, search) => {
    const {store, placeUser} = onStairs();
    placeUser(positionOf('ORV-17-CORR-045'), 17);
    search(store.getState());
    store.getState().start();
    expect(instruction(store)).toBe(DOWN);
  });

  test('whoever walks away from them gets a way from there', () => {
    const {store, placeUser} = onStairs();
    placeUser(positionOf('ORV-18-CORR-030'), 18);
    expect(store.getState().floorChange).toBeNull();
    expect(instruction(store)).not.toBe(DOWN);
  });

  test('a user seen on a floor in between, or on none, is on the stairs', () => {
    for (const leave of [
      (state: RouteState) => state.placeUser(beside('ORV-17-STAIR-4', 12), 17),
      (state: RouteState) => state.leaveFloors(),
    ]) {
      const store = follow(state =>
        state.previewEvacuation('footbridge', startAt('ORV-18-CORR-006')),
      );
      leave(store.getState());
      expect(instruction(store)).toBe(DOWN);
    }
  });

  test.each([
    ['was last seen on another floor', (state: RouteState) => state],
    ['was thought to be on the stairs', (state: RouteState) => state.leaveFloors()],
  ])('whoever is found near them and %s is led there', (_, before) => {
    const store = follow(state =>
      state.previewEvacuation('footbridge', startAt('ORV-18-CORR-006')),
    );
    before(store.getState());
    store.getState().findUser(positionOf('ORV-17-CORR-006'), 17);
    expect(instruction(store)).toBe('Turn left');
    expect(store.getState().route?.nodeIds[0]).toBe('ORV-17-CORR-006');
  });

  test('near a lift it is named, and not the turn into its cabin', () => {
    const store = follow(state => state.preview('Room 1708', startAt('ORV-1-CORR-030')));
    expect(instruction(store)).toBe('Take the lift to floor 17');
  });
});

const isByLift = (route: Route | null) => route!.nodeIds.some(id => id.includes('LIFT'));

test('nobody is led to a fire exit by lift, and no emergency begins on the way there', () => {
  const exit = '1F Fire Exit Stairs 1';
  const store = follow(state => state.preview(exit, startAt('ORV-18-LIFT-1')));
  const isToExitByStairs = () => {
    const {isEmergency, destinationName, route} = store.getState();
    return !isEmergency && destinationName === exit && !isByLift(route);
  };
  expect(isToExitByStairs()).toBe(true);
  store.getState().placeUser(positionOf('ORV-21-LIFT-2'), 21);
  expect(isToExitByStairs()).toBe(true);

  expect(isByLift(store.getState().previewAlternative('Room 1713'))).toBe(true);
  store.getState().confirmReroute();
  store.getState().placeUser(positionOf('ORV-1-CORR-004'), 1);
  expect(isByLift(store.getState().route)).toBe(true);
  store.getState().placeUser(positionOf('ORV-20-LIFT-1'), 20);
  store.getState().rerouteTo(exit);
  expect(isToExitByStairs()).toBe(true);
});

describe('in an emergency', () => {
  test('every route to a room keeps off the lifts, also those that replace it', () => {
    const store = follow(state =>
      state.preview('1F Common Entrance 1', startAt('ORV-20-LIFT-1'), true),
    );
    expect(isByLift(store.getState().route)).toBe(false);
    store.getState().placeUser(positionOf('ORV-21-CORR-001'), 21);
    expect(store.getState().route?.nodeIds[0]).toMatch(/^ORV-21/);
    expect(isByLift(store.getState().route)).toBe(false);
    expect(isByLift(store.getState().previewAlternative('Room 1713'))).toBe(false);
    expect(isByLift(store.getState().confirmReroute())).toBe(false);
    expect(isByLift(store.getState().rerouteTo('1F Common Entrance 1'))).toBe(false);
    store.getState().end();
    expect(isByLift(store.getState().preview('1F Common Entrance 1'))).toBe(true);
  });

  test('whoever stands at a lift is led away from it', () => {
    for (const level of [1, 2, 17, 18, 19, 20, 21]) {
      for (const lift of [1, 2, 3, 4]) {
        const start = startAt(`ORV-${level}-LIFT-${lift}`);
        const {previewEvacuation} = createRouteStore().getState();
        expect(isByLift(previewEvacuation('gates', start))).toBe(false);
        expect(isByLift(previewEvacuation('footbridge', start))).toBe(false);
      }
    }
  });

  test('changing the side of the building keeps the route active', () => {
    const store = follow(state => state.previewEvacuation('gates'));
    store.getState().switchEvacuation('footbridge');
    expect(store.getState()).toMatchObject({status: 'active', evacuationKind: 'footbridge'});
    expect(store.getState().route?.nodeIds).toContain('ORV-2-EXIT-1');
  });

  const outside = () => {
    const store = follow(state => state.previewEvacuation('gates'));
    store.getState().setIsOutdoors(true);
    return store;
  };

  test('outdoors only the walkway counts', () => {
    const store = outside();
    const {route, placeUser} = store.getState();
    placeUser(route!.coordinates[route!.coordinates.length - 4], 1);
    expect(store.getState().route?.nodeIds[0]).toMatch(/^OUT-/);
    expect(store.getState().hasArrived).toBe(false);
  });

  test.each([
    ['14 m past the last point', (end: Position) => movedBy(end, 90, 14), true],
    ['16 m past it', (end: Position) => movedBy(end, 90, 16), false],
    ['the middle of the field', fieldCentre, true],
  ])('%s', (_, place, hasArrived) => {
    const store = outside();
    store.getState().placeUser(place(endOf(store.getState().route)), 1);
    expect(store.getState().hasArrived).toBe(hasArrived);
  });
});

function fieldCentre(): Position {
  const [a, , b] = ASSEMBLY_AREA.features[0].geometry.coordinates[0];
  return [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];
}
