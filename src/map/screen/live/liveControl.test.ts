import {afterEach, beforeAll, beforeEach, describe, expect, test, vi} from 'vitest';
import {surveyedRadioMaps} from '../../../../simulation/survey';
import {createWorld} from '../../../../simulation/world';
import {realClock} from '../../../../simulation/worldClock';
import {storage} from '../../../base/stores';
import {simulatedPhone} from '../../../platform/sensors/simulatedPhone';
import type {Permission} from '../../../platform/system/permissions.types';
import {toast} from '../../../platform/system/toast';
import type {PositioningMode} from '../../../positioning/gps/gpsHandoff';
import {BASELINE_RADIO_MAPS} from '../../../positioning/radio-map/baselineRadioMaps';
import {savedScanCleanup} from '../../../positioning/scans/scanCleanupSettings';
import {scanWithFailure, type WifiReading} from '../../../positioning/scans/wifiScan';
import {findLabelPoint} from '../../scene/rooms/floorLabelPoints';
import {createMapRules, type MapRules} from '../mapRules';
import {liveStatus} from './liveStatus';

vi.mock('../../../platform/system/toast', () => ({toast: {short: vi.fn(), long: vi.fn()}}));
vi.mock('../../../positioning/scans/wifiScan', async original => {
  const wifiScan = await original<typeof import('../../../positioning/scans/wifiScan')>();
  return {...wifiScan, scanWithFailure: vi.fn(wifiScan.scanWithFailure)};
});

const reading = {bssid: 'a', rssi: -50} as WifiReading;

const refusing = (permission: Permission) => ({permissionAnswers: {[permission]: 'blocked'}});

const openMap = () => createMapRules({moveCamera: () => {}, viewHeight: () => 892});
let map: MapRules;
const screen = () => map.screen.getState();

beforeAll(() => {
  BASELINE_RADIO_MAPS.push(...surveyedRadioMaps('orvelane', 0));
});
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', () => Promise.reject(new Error('out of reach')));
  map = openMap();
});
afterEach(() => {
  map.close();
  for (const key of storage.getAllKeys()) storage.remove(key);
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

const seconds = (count: number) => vi.advanceTimersByTimeAsync(1000 * count);

function reopenMap() {
  map.close();
  map = openMap();
  map.live.turnOn();
}

function startWorld(spot?: string) {
  const {phone, person} = createWorld('orvelane', realClock, spot);
  simulatedPhone.world = phone;
  return person;
}

test('a scan places the user on the map, until the screen closes', async () => {
  startWorld();
  const position = () => map.live.position.getState();
  expect(position().liveState.phase).toBe('off');
  map.live.turnOn();
  await seconds(4);
  expect(position().liveState.phase).toBe('tracking');
  expect(screen()).toMatchObject({hasLiveFix: true, selectedLevel: 17});
  expect(map.route.getState().userLevel).toBe(17);
  const {sampleCount} = position().stepCounts;
  expect(sampleCount).toBeGreaterThan(0);
  map.close();
  await seconds(1);
  expect(position().stepCounts.sampleCount).toBe(sampleCount);
});

test.each([
  ['before they opened the map', false],
  ['while it was open', true],
])('whoever went up to a floor without a map %s is told no turns of floor 1', async (_, isOpen) => {
  const person = startWorld('ORV-1-CORR-006');
  map.live.turnOn();
  await seconds(30);
  const {userPosition, userLevel} = map.route.getState();
  expect(userLevel).toBe(1);
  if (!isOpen) map.live.turnOff();
  person.standAtPosition(userPosition, 12);
  await seconds(30);
  map.emergency.routeStraightToEvacuation('gates');
  expect(screen().isPlaceGuessed).toBe(isOpen);
  map.live.turnOn();
  await seconds(60);
  expect(screen()).toMatchObject({isPlaceGuessed: true, hasLiveFix: false});
  expect(map.live.position.getState().liveState.phase).toBe('finding');
  person.standAt('ORV-2-CORR-006');
  await seconds(60);
  expect(screen()).toMatchObject({isPlaceGuessed: false, hasLiveFix: true});
  expect(map.route.getState().userLevel).toBe(2);
});

test('whoever is on a floor without a map reads no turns of floor 1 whatever they tap', async () => {
  const person = startWorld('ORV-1-CORR-006');
  map.live.turnOn();
  await seconds(30);
  person.standAtPosition(map.route.getState().userPosition, 12);
  await seconds(30);
  map.emergency.routeStraightToEvacuation('footbridge');
  expect(map.route.getState().instruction?.text).toBe('Take the stairs to floor 2');
  map.emergency.handleSwitchEvacuation();
  expect(screen().isPlaceGuessed).toBe(true);
  map.live.turnOff();
  map.live.turnOn();
  expect(screen().isPlaceGuessed).toBe(true);
});

test('whoever takes the stairs although their route takes the lift is found where they leave them', async () => {
  const person = startWorld('ORV-17-STAIR-4');
  map.live.turnOn();
  await seconds(30);
  map.rooms.showSearchedRoom('1F Common Entrance 2', 1);
  map.routes.handlePreviewRoute();
  map.routes.handleStartRoute();
  await seconds(person.walkTo('1F Common Entrance 2', 'stairs') / 1000 + 30);
  expect(map.route.getState().userLevel).toBe(1);
});

test('small turns of the phone are dropped, also across north', () => {
  const shown = [358, 1, 3, 6, 8].map(degrees => {
    map.live.handleHeading(degrees);
    return screen().headingDegrees;
  });
  expect(shown).toEqual([358, 358, 3, 3, 8]);
});

test('a refused scan keeps what the last good one heard', async () => {
  const {store, handleScanNow} = map.live.positioning.scanNow;
  vi.mocked(scanWithFailure).mockResolvedValueOnce({readings: [reading], failure: null});
  await handleScanNow();
  vi.mocked(scanWithFailure).mockResolvedValueOnce({readings: [], failure: 'no-permission'});
  await handleScanNow();
  expect(store.getState().sheetScan).toMatchObject({readings: [reading], problem: 'noPermission'});
  expect(store.getState().isScanningNow).toBe(false);
});

test('new settings wait for a scan only while live position runs', () => {
  const {live} = map;
  live.turnOn();
  live.handleApplySettings({signalCutoff: -75, strongestCount: 12});
  expect(savedScanCleanup().signalCutoff).toBe(-75);
  expect(screen().isWaitingForScan).toBe(true);
  live.positioning.handleScanCleaned([reading], new Set());
  expect(screen().isWaitingForScan).toBe(false);
  live.turnOff();
  live.handleApplySettings({signalCutoff: -70, strongestCount: 12});
  expect(screen().isWaitingForScan).toBe(false);
});

test('only while live position is off is the user asked whether they want it', () => {
  map.live.turnOn();
  map.consent.offer(true, false);
  expect(screen().isLiveConsentSheetOpen).toBe(false);
  map.live.turnOff();
  map.consent.offer(true, false);
  expect(screen().isLiveConsentSheetOpen).toBe(true);
});

test('whoever took a lift before they came back to the map is on its floor, not on the stairs', async () => {
  const person = startWorld('ORV-18-LIFT-1');
  map.live.turnOn();
  await seconds(10);
  person.standAt('ORV-17-LIFT-1');
  reopenMap();
  expect(screen()).toMatchObject({isUserPlaced: true, selectedLevel: 18});
  map.emergency.routeStraightToEvacuation('footbridge');
  expect(toast.long).toHaveBeenCalledWith('From your last known position, just now');
  expect(map.route.getState().userLevel).toBe(18);
  await seconds(10);
  expect(map.route.getState()).toMatchObject({userLevel: 17, floorChange: null});
});

test('whoever looks for a room before the first scan keeps it in sight', async () => {
  const person = startWorld('ORV-18-LIFT-1');
  map.live.turnOn();
  await seconds(10);
  person.standAt('ORV-17-LIFT-1');
  reopenMap();
  map.rooms.handleTapRoom(findLabelPoint(18, 'Computer Lab 1')!);
  await seconds(10);
  expect(map.route.getState().userLevel).toBe(17);
  expect(screen().selectedLevel).toBe(18);
});

test('without Wi-Fi nobody is taken for being where they were for ever, however often they look', async () => {
  const person = startWorld('ORV-18-CORR-006');
  map.live.turnOn();
  await seconds(10);
  simulatedPhone.isWifiOn = false;
  const arePlaced = [];
  for (let visit = 1; visit <= 10; visit++) {
    reopenMap();
    arePlaced.push(screen().isUserPlaced);
    person.walkTo(visit % 2 ? 'ORV-18-CORR-020' : 'ORV-18-CORR-006');
    await seconds(15);
  }
  simulatedPhone.isWifiOn = true;
  expect([arePlaced[0], arePlaced[9]]).toEqual([true, false]);
});

describe('on the way out', () => {
  const status = () => {
    const {pill, isFollowed} = liveStatus(map.live.position.getState(), false, screen());
    return [pill.text, isFollowed];
  };
  const nothingMissing = {isWifiOn: true, isLocationOn: true, permissionAnswers: {}};
  afterEach(() => void Object.assign(simulatedPhone, nothingMissing));

  test.each<[PositioningMode, string, object, string]>([
    ['wifi', 'Wi-Fi', {isWifiOn: false}, 'Wi-Fi is off. Turn it on.'],
    ['wifi', 'location', {isLocationOn: false}, 'Location is off. Turn it on.'],
    ['gps', 'location', {isLocationOn: false}, 'Turn on Location to keep tracking'],
    ['wifi', 'permission', refusing('precise-location'), 'Tap to find your position'],
    ['wifi', 'permission for nearby devices', refusing('nearby-wifi-devices'), ''],
  ])(
    'whoever relies on %s without %s reads it, and is found once it is there',
    async (choice, _, phone, text) => {
      vi.stubGlobal('window', {confirm: () => false});
      startWorld('ORV-18-CORR-006');
      expect(status()).toEqual(['', false]);
      Object.assign(simulatedPhone, phone);
      map.live.handleSelectPositioningChoice(choice);
      map.live.turnOn();
      await seconds(10);
      expect(status()).toEqual([text, text === '']);
      Object.assign(simulatedPhone, nothingMissing);
      if (text === 'Tap to find your position') map.live.handleStatusPillTap();
      await seconds(10);
      expect(screen().hasLiveFix).toBe(true);
    },
  );

  test('in a power cut an old place gives no turn for longer than steps lead', async () => {
    const person = startWorld('ORV-18-CORR-006');
    map.live.turnOn();
    await seconds(10);
    map.live.turnOff();
    await seconds(20 * 60);
    simulatedPhone.world.scanWifi = async () => [];
    map.emergency.routeStraightToEvacuation('footbridge');
    map.live.turnOn();
    person.walkTo('ORV-2-EXIT-1', 'stairs');
    await seconds(10);
    expect(status()).toEqual(['Finding position', true]);
    await seconds(90);
    expect(status()).toEqual(['Finding position', false]);
  });

  test('whoever has no known place is on no stairs because nothing is heard', async () => {
    startWorld('ORV-18-CORR-006');
    simulatedPhone.isLocationOn = false;
    map.emergency.routeStraightToEvacuation('footbridge');
    map.live.turnOn();
    await seconds(10);
    expect(map.route.getState().floorChange).toBeNull();
  });

  test('steps lead whoever turns location off down the stairs, and no farther', async () => {
    const person = startWorld('ORV-18-CORR-006');
    map.live.turnOn();
    await seconds(60);
    map.emergency.routeStraightToEvacuation('footbridge');
    simulatedPhone.isLocationOn = false;
    const wayDown = person.walkTo('ORV-2-EXIT-1', 'stairs') / 1000;
    await seconds(wayDown - 60);
    expect(map.route.getState().instruction?.text).toBe('Take the stairs to floor 2');
    expect(status()).toEqual(['', true]);
    await seconds(60);
    expect(status()).toEqual(['Location is off. Turn it on.', false]);
    simulatedPhone.isLocationOn = true;
    await seconds(10);
    expect(map.route.getState().userLevel).toBe(2);
  });
});

test('whoever waits at an exit reads once on each route that satellites take over, and Wi-Fi again', () => {
  const handOver = () => {
    map.live.handlePositioningMode('gps', 'handoff', false);
    const {isGpsSheetOpen} = screen();
    vi.mocked(toast.short).mockClear();
    map.live.handlePositioningMode('wifi', 'handoff', true);
    return [isGpsSheetOpen, vi.mocked(toast.short).mock.calls.length];
  };
  map.live.turnOn();
  map.emergency.routeStraightToEvacuation('gates');
  expect([handOver(), handOver(), handOver()]).toEqual([
    [true, 1],
    [false, 0],
    [false, 0],
  ]);
  map.routes.endRoute();
  map.emergency.routeStraightToEvacuation('gates');
  expect(handOver()).toEqual([true, 1]);
});
