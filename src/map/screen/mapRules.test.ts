import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest';
import {storage} from '../../base/stores';
import {movedBy} from '../../building/geometry';
import {nearestRoomInGroup} from '../../building/roomDirectory';
import {savedEmergencyRoute, saveEmergencyRoute} from '../../emergency/emergencyRoute';
import {evacuationTimes} from '../../emergency/evacuationTimer';
import {toast} from '../../platform/system/toast';
import {saveLastKnownPosition} from '../../positioning/lastKnownPosition';
import type {PositionFix} from '../../positioning/positionFix';
import type {CameraMove} from '../kit/MapView';
import {
  FOLLOW_CAMERA_DURATION,
  ROUTE_PREVIEW_CAMERA,
  SEARCHED_ROOM_ZOOM_2D,
  TOP_DOWN_2D_CAMERA,
} from '../scene/cameras';
import {findLabelPoint} from '../scene/rooms/floorLabelPoints';
import {createMapRules, type MapRules} from './mapRules';

vi.mock('../../platform/system/toast', () => ({toast: {short: vi.fn(), long: vi.fn()}}));

let moves: CameraMove[];
let map: MapRules;

const openMap = () =>
  createMapRules({
    moveCamera: move => moves.push(move),
    viewHeight: () => 892,
  });

const room = (name: string, level: number) => findLabelPoint(level, name)!;
const route = () => map.route.getState();
const screen = () => map.screen.getState();
const selectedName = () => screen().selection.selectedRoom?.name;
const lastMove = () => moves[moves.length - 1];

function startRouteTo(name: string, level: number) {
  map.camera.handleTapFloor(level);
  map.rooms.handleTapRoom(room(name, level));
  map.routes.handlePreviewRoute();
  map.routes.handleStartRoute();
}

const walk = (metres: number) => {
  const {userPosition, userLevel, placeUser} = route();
  placeUser(movedBy(userPosition, 90, metres), userLevel);
};

const fixOn = (level: number, source: PositionFix['source'] = 'fused'): PositionFix => ({
  at: room('Room 1708', 17).geometry.coordinates,
  floorId: `ORV-${level}`,
  source,
  accuracy: 3,
  timestamp: new Date().toISOString(),
});

function moveByHand(zoomChange: number) {
  const camera = map.camera.lastCamera.current;
  const moved = {...camera, zoomLevel: camera.zoomLevel + zoomChange, isGestureActive: true};
  map.camera.handleCameraChanged(moved);
  map.camera.handleCameraIdle();
}

beforeEach(() => {
  vi.useFakeTimers();
  for (const key of storage.getAllKeys()) storage.remove(key);
  vi.mocked(toast.short).mockClear();
  vi.mocked(toast.long).mockClear();
  moves = [];
  map = openMap();
});

afterEach(() => {
  map.close();
  vi.useRealTimers();
});

describe('rooms', () => {
  test('a tap outside ends a preview at once and lets the room go a moment later', () => {
    map.camera.handleTapFloor(17);
    map.rooms.handleTapRoom(room('Room 1708', 17));
    map.routes.handlePreviewRoute();
    expect(lastMove()).toMatchObject(ROUTE_PREVIEW_CAMERA);
    map.rooms.deselect();
    expect(route().status).toBe('idle');
    expect(selectedName()).toBe('Room 1708');
    vi.advanceTimersByTime(200);
    map.rooms.handleTapRoom(room('Room 1713', 17));
    vi.advanceTimersByTime(1000);
    expect(selectedName()).toBe('Room 1713');
    map.rooms.deselect();
    expect(selectedName()).toBeUndefined();
  });

  test.each([
    ['its preview', () => map.routes.handlePreviewRoute()],
    ['the way there', () => startRouteTo('Room 1708', 17)],
  ])('who taps beside "Start" and at once asks again for %s keeps the room', (_, askAgain) => {
    map.camera.handleTapFloor(17);
    map.rooms.handleTapRoom(room('Room 1708', 17));
    map.routes.handlePreviewRoute();
    map.rooms.deselect();
    askAgain();
    vi.advanceTimersByTime(1000);
    expect(selectedName()).toBe('Room 1708');
  });

  test('a tap on an area takes the room under corridors, and with flat names under lobbies', () => {
    const area = (category: string, name = category) =>
      ({type: 'Feature', properties: {category, name}, geometry: null}) as never;
    map.camera.handleTapFloor(17);
    map.rooms.handleTapRoomArea([area('corridor'), area('lobby'), area('classroom', 'Room 1708')]);
    expect(selectedName()).toBe('Room 1708');
    map.rooms.handleTapRoomArea([area('corridor'), area('lobby')]);
    expect(selectedName()).toBeUndefined();
  });

  test('a searched room is shown after its floor, unless a newer move comes first', () => {
    map.rooms.showSearchedRoom('Room 1708', 17);
    expect(screen().selectedLevel).toBe(17);
    vi.advanceTimersByTime(300);
    expect(lastMove()).toMatchObject({zoomLevel: SEARCHED_ROOM_ZOOM_2D});
    map.rooms.showSearchedRoom('Room 1713', 17);
    map.camera.handleTapFloor(18);
    vi.advanceTimersByTime(1000);
    expect(lastMove()).toMatchObject(TOP_DOWN_2D_CAMERA);
    map.rooms.showSearchedRoom('Nowhere', 20);
    expect(screen().selectedLevel).toBe(18);
  });
});

describe('while routing', () => {
  test('another room is offered and taken; the destination itself is no alternative', () => {
    map.camera.handleToggle3DView();
    startRouteTo('Room 1708', 17);
    expect(screen()).toMatchObject({is3DView: true, selectedLevel: 1});
    map.rooms.showSearchedRoom('Room 1713', 17);
    expect(route().alternativeName).toBe('Room 1713');
    expect(screen()).toMatchObject({is3DView: false, isPreviewForced2D: true});
    const moveCount = moves.length;
    walk(0.5);
    expect(moves).toHaveLength(moveCount);
    map.camera.handleRecenter();
    walk(0.5);
    expect(lastMove().centerCoordinate).toEqual(route().userPosition);
    map.rooms.showSearchedRoom('Room 1708', 17);
    expect(route().alternativeRoute).toBeNull();
    expect(screen().is3DView).toBe(true);
    map.rooms.showSearchedRoom('Room 1713', 17);
    map.routes.handleRerouteTap();
    expect(screen().isRerouteSheetOpen).toBe(true);
    map.routes.handleConfirmReroute();
    expect(screen()).toMatchObject({isRerouteSheetOpen: false, is3DView: true, selectedLevel: 1});
    expect(route()).toMatchObject({status: 'active', destinationName: 'Room 1713'});
  });

  test('a room that no way leads to says so, and ends the preview of another', () => {
    map.camera.handleToggle3DView();
    startRouteTo('Room 1708', 17);
    map.rooms.showSearchedRoom('Room 1713', 17);
    expect(screen().is3DView).toBe(false);
    map.rooms.showSearchedRoom('17F Restricted Area 2', 17);
    expect(toast.short).toHaveBeenCalledWith('No route to Restricted Area 2 from here');
    expect(route()).toMatchObject({alternativeRoute: null, destinationName: 'Room 1708'});
    expect(screen()).toMatchObject({is3DView: true, isPreviewForced2D: false});
  });

  test('who starts before their position is known hears where the route begins', () => {
    startRouteTo('Room 1708', 17);
    expect(toast.long).toHaveBeenCalledWith(expect.stringContaining('starts at the main entrance'));
    map.routes.endRoute();
    vi.mocked(toast.long).mockClear();
    map.live.handleFix(fixOn(18));
    startRouteTo('Room 1708', 17);
    expect(toast.long).not.toHaveBeenCalled();
  });

  test.each([
    [0.09, false],
    [-0.1, true],
    [0.5, true],
  ])('a gesture that zooms by %s keeps following: %s', (zoomChange, isFollowing) => {
    startRouteTo('Room 1708', 17);
    moveByHand(zoomChange);
    expect(screen().isFollowing).toBe(isFollowing);
    const zoom = map.camera.lastCamera.current.zoomLevel;
    if (isFollowing) expect(lastMove().zoomLevel).toBeCloseTo(zoom);
  });

  test('the zoom of a pinch in 3D is the one that following goes on with', () => {
    map.camera.handleToggle3DView();
    startRouteTo('Room 1708', 17);
    route().moveUserToFloor(18);
    const {centerCoordinate, zoomLevel, pitch, heading} = lastMove() as never;
    map.camera.lastCamera.current = {centerCoordinate, zoomLevel, pitch, heading};
    moveByHand(-0.4);
    expect(lastMove().zoomLevel).toBeCloseTo(map.camera.lastCamera.current.zoomLevel);
  });

  test('a panned map drifts along with the user, but never under a finger', () => {
    startRouteTo('Room 1708', 17);
    moveByHand(0);
    const [longitude, latitude] = map.camera.lastCamera.current.centerCoordinate;
    const before = route().userPosition;
    walk(1);
    walk(2);
    const {userPosition} = route();
    expect(lastMove()).toMatchObject({animationDuration: FOLLOW_CAMERA_DURATION});
    expect(lastMove().centerCoordinate![0]).toBeCloseTo(longitude + userPosition[0] - before[0]);
    expect(lastMove().centerCoordinate![1]).toBeCloseTo(latitude + userPosition[1] - before[1]);
    map.camera.handleCameraChanged({...map.camera.lastCamera.current, isGestureActive: true});
    const moveCount = moves.length;
    walk(1);
    expect(moves).toHaveLength(moveCount);
    map.camera.handleRecenter();
    expect(screen().isFollowing).toBe(true);
    expect(lastMove().centerCoordinate).toEqual(route().userPosition);
  });

  test('the floor on screen follows the user again at the next change of floor', () => {
    startRouteTo('Room 1708', 17);
    map.camera.handleTapFloor(20);
    walk(0.5);
    expect(screen().selectedLevel).toBe(20);
    route().moveUserToFloor(17);
    expect(screen().selectedLevel).toBe(17);
  });

  test('arriving closes what asked about the route and forgets the wish to leave', () => {
    startRouteTo('Room 1708', 17);
    const leave = vi.fn();
    map.routes.holdLeave(leave);
    map.routes.handleRerouteTap();
    const {coordinates} = route().route!;
    route().placeUser(coordinates[coordinates.length - 1], 17);
    expect(route().hasArrived).toBe(true);
    expect(screen()).toMatchObject({isEndRouteSheetOpen: false, isRerouteSheetOpen: false});
    map.routes.handleFinishArrival();
    expect(route().status).toBe('idle');
    expect(selectedName()).toBeUndefined();
    expect(leave).not.toHaveBeenCalled();
  });

  test('ending the route leaves the map as asked; keeping it does not', () => {
    const leave = vi.fn();
    startRouteTo('Room 1708', 17);
    map.routes.holdLeave(leave);
    map.routes.handleKeepGoing();
    map.routes.endRoute();
    expect(leave).not.toHaveBeenCalled();
    startRouteTo('Room 1708', 17);
    map.routes.holdLeave(leave);
    map.routes.endRoute();
    expect(leave).toHaveBeenCalledOnce();
  });
});

describe('emergency routes', () => {
  const firstExit = () => nearestRoomInGroup('fire-exit', route().userPosition, route().userLevel)!;

  test('start at once, survive a restart and are forgotten at their end', () => {
    map.emergency.routeStraightToEvacuation('footbridge');
    expect(route()).toMatchObject({status: 'active', isEmergency: true});
    expect(toast.long).toHaveBeenCalledWith(expect.stringContaining("isn't known"));
    map.close();
    map = openMap();
    map.emergency.resumeSavedRoute();
    expect(route()).toMatchObject({status: 'active', evacuationKind: 'footbridge'});
    map.routes.endRoute();
    expect(savedEmergencyRoute()).toBeNull();
    expect(route().isEmergency).toBe(false);
  });

  test('that were reached when the app closed still ask whether the user is safe', () => {
    const exit = findLabelPoint(17, '17F Fire Exit Stairs 1')!;
    map.emergency.routeStraightTo(exit.properties.name, 17);
    const {coordinates} = route().route!;
    saveLastKnownPosition({...fixOn(17), at: coordinates[coordinates.length - 1]});
    map.close();
    map = openMap();
    map.emergency.resumeSavedRoute();
    expect(screen().isSafetySheetOpen).toBe(true);
    map.routes.handleCloseSafetyQuestion();
    expect(savedEmergencyRoute()).toBeNull();
  });

  test.each([
    ['anew after an emergency that ended with its route', false, '12:00'],
    ['on while an alert is open', true, '09:00'],
  ])('are timed %s', (_, isAlertOpen, startedAt) => {
    if (isAlertOpen) storage.set('emergency.lastAlertId.guest', 'alert');
    vi.setSystemTime('2026-03-02T09:00:00Z');
    map.emergency.routeStraightToEvacuation('footbridge');
    map.routes.endRoute();
    vi.setSystemTime('2026-03-02T12:00:00Z');
    map.emergency.routeStraightToEvacuation('footbridge');
    expect(evacuationTimes()?.startedAt).toBe(`2026-03-02T${startedAt}:00.000Z`);
  });

  test.each([
    ['nowhere known', null, true],
    ['a place of yesterday', 24 * 60, true],
    ['a place of a moment ago', 1, false],
  ])('know whether they start at a guess: %s', (_, minutes, isPlaceGuessed) => {
    if (minutes) {
      const savedAt = new Date(Date.now() - minutes * 60_000).toISOString();
      saveLastKnownPosition({...fixOn(18), timestamp: savedAt});
    }
    map.emergency.routeStraightToEvacuation('footbridge');
    expect(screen().isPlaceGuessed).toBe(isPlaceGuessed);
    walk(0.5);
    expect(screen().isPlaceGuessed).toBe(false);
  });

  test('one that finds no way shows the room and leaves the route under way', () => {
    startRouteTo('Room 1708', 17);
    map.emergency.routeStraightTo('Nowhere', 17);
    expect(route()).toMatchObject({
      status: 'active',
      destinationName: 'Room 1708',
      isEmergency: false,
    });
  });

  test('"Change route" visits the exits nearest first, then starts over', () => {
    const exit = firstExit();
    map.emergency.routeStraightTo(exit.name, exit.level);
    const visited = [exit.name];
    for (let i = 0; i < 60 && (i === 0 || route().destinationName !== exit.name); i++) {
      map.emergency.handleChangeRoute();
      visited.push(route().destinationName!);
    }
    expect(visited.length).toBeGreaterThan(3);
    expect(visited[visited.length - 1]).toBe(exit.name);
    expect(new Set(visited).size).toBe(visited.length - 1);
    expect(savedEmergencyRoute()?.roomName).toBe(exit.name);
  });

  test('"Change route" passes over the exit that the user stands at', () => {
    const exit = firstExit();
    map.emergency.routeStraightTo(exit.name, exit.level);
    map.emergency.handleChangeRoute();
    const second = route().destinationName!;
    const {coordinates} = route().route!;
    const secondDoor = coordinates[coordinates.length - 1];
    map.emergency.routeStraightTo(exit.name, exit.level);
    route().placeUser(secondDoor, route().destinationLevel!);
    map.emergency.handleChangeRoute();
    expect(route().destinationName).not.toBe(second);
  });

  test('an evacuation changes sides, and a saved one names the field', () => {
    saveEmergencyRoute({roomName: 'Room 1708', level: 17});
    map.emergency.routeStraightToEvacuation('footbridge');
    map.emergency.handleChangeRoute();
    expect(route().evacuationKind).toBe('gates');
    expect(savedEmergencyRoute()).toMatchObject({level: 1, evacuationKind: 'gates'});
  });
});

describe('live position', () => {
  test('brings the first floor on screen, then follows a user whose floor is watched', () => {
    map.live.turnOn();
    map.live.handleFix(fixOn(18));
    expect(screen().selectedLevel).toBe(18);
    map.live.handleFix(fixOn(19));
    expect(screen().selectedLevel).toBe(19);
    map.camera.handleTapFloor(2);
    map.live.handleFix(fixOn(20));
    expect(screen().selectedLevel).toBe(2);
  });

  test('leaves a searched room on screen', () => {
    map.rooms.showSearchedRoom('Room 1708', 17);
    map.live.turnOn();
    map.live.handleFix(fixOn(18));
    expect(screen().selectedLevel).toBe(17);
    expect(route().userLevel).toBe(18);
    map.rooms.handleCloseRoom();
    map.camera.handleTapFloor(18);
    map.live.handleFix(fixOn(19));
    expect(screen().selectedLevel).toBe(19);
  });

  test('leaves a room on the floor that the user leaves', () => {
    map.live.turnOn();
    map.live.handleFix(fixOn(17));
    map.rooms.handleTapRoom(room('Room 1708', 17));
    map.live.handleFix(fixOn(18));
    expect(screen().selectedLevel).toBe(18);
    map.live.handleFix(fixOn(19));
    expect(screen().selectedLevel).toBe(19);
  });

  test('leaves the user where they were last seen when it is turned off on the way', () => {
    map.live.turnOn();
    map.live.handleFix(fixOn(18));
    startRouteTo('Room 1713', 17);
    map.live.turnOff();
    expect(route().userLevel).toBe(18);
    map.routes.endRoute();
    map.live.turnOn();
    map.live.turnOff();
    expect(route().userLevel).toBe(1);
  });

  test('keeps who was led outside outdoors, until they are seen inside again', () => {
    map.live.turnOn();
    map.live.handleFix(fixOn(2));
    map.emergency.routeStraightToEvacuation('footbridge');
    map.live.handlePositioningMode('gps', 'handoff', false);
    expect(screen().isGpsSheetOpen).toBe(true);
    map.live.handleFix(fixOn(1, 'gnss'));
    map.live.turnOff();
    map.live.handlePositioningMode('wifi', 'handoff', false);
    expect(route().isOutdoors).toBe(true);
    expect(toast.short).not.toHaveBeenCalled();
    map.live.turnOn();
    map.live.handleFix(fixOn(2));
    expect(route().isOutdoors).toBe(false);
  });
});
