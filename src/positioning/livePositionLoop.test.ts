import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest';
import {startLivePositionTrial} from '../../simulation/livePositionTrial';
import {repeat} from '../../simulation/walkSensors';
import {storage} from '../base/stores';
import {movedBy} from '../building/geometry';
import {nextFloorChange} from '../building/routes/floorChange';
import {findRoute} from '../building/routes/routes';
import {routingGraph} from '../building/routes/routingGraph';
import {simulatedPhone} from '../platform/sensors/simulatedPhone';
import {lastKnownPosition, saveLastKnownPosition} from './lastKnownPosition';
import {
  NO_DOWNLOAD_TEXT,
  NO_MATCH_TEXT,
  NO_RADIO_MAP_TEXT,
  TOO_FEW_ACCESS_POINTS_TEXT,
} from './livePositionState';
import {BASELINE_RADIO_MAPS} from './radio-map/baselineRadioMaps';
import {newestRadioMap} from './radio-map/radioMapStore';

const SECOND = 1000;

type Trial = ReturnType<typeof startLivePositionTrial>;
let trial: Trial;
const start = (spot?: string) => {
  trial = startLivePositionTrial('orvelane', spot);
  return trial;
};
/** The stairs or the lift of the way between two nodes. */
const changeAlong = (from: string, to: string, areLiftsAvoided: boolean) =>
  nextFloorChange(findRoute(routingGraph, from, to, areLiftsAvoided)!);

beforeEach(() => {
  vi.stubGlobal('fetch', () => Promise.reject(new Error('out of reach')));
  Object.assign(simulatedPhone, {isWifiOn: true, isLocationOn: true, permissionAnswers: {}});
});

afterEach(() => {
  trial.loop.change({isOn: false});
  for (const key of storage.getAllKeys()) storage.remove(key);
  vi.unstubAllGlobals();
});

test('who leaves the map again and again is there at once, though no scan is allowed for long', async () => {
  const {clock, person, loop, listener, fixes, troubles, judge} = start('ORV-18-CORR-006');
  troubles.isScanningRationed = true;
  listener.onFix = fix => fixes.push(fix) && saveLastKnownPosition(fix);
  listener.onRecall = place => fixes.push(place);
  for (let visit = 1; visit <= 3; visit++) {
    await clock.advance(10 * SECOND);
    loop.change({isOn: false});
    await clock.advance(5 * SECOND);
    fixes.length = 0;
    loop.change({isOn: true});
  }
  expect(judge()).toMatchObject({isRightFloor: true});
  expect(judge()?.metresOff).toBeLessThan(8);
  await clock.advance(person.walkTo('ORV-18-CORR-020'));
  expect(judge()?.metresOff).toBeLessThan(12);
});

describe('a walk', () => {
  // With a phone that lets apps scan as often as they like, and has shown it.
  beforeEach(() => storage.set('positioning.areScansRationed', false));

  test('is followed along the corridors', async () => {
    const {clock, person, judge, loop} = start('ORV-17-CORR-006');
    await clock.advance(20 * SECOND);
    const duration = person.walkTo('ORV-17-CORR-030');
    for (let walked = 0; walked < duration; walked += 5 * SECOND) {
      await clock.advance(5 * SECOND);
      expect(judge()?.metresOff).toBeLessThan(14);
    }
    expect(loop.store.getState().liveState.phase).toBe('tracking');
    expect(loop.store.getState().stepCounts.acceptedStepCount).toBeGreaterThan(duration / SECOND);
  });

  test.each([
    ['up the stairs', 'stairs', 'ORV-18'],
    ['up by a lift in which nothing is heard', 'lift', 'ORV-20'],
  ] as const)('%s arrives on the right floor', async (_, means, floorId) => {
    const {clock, person, judge} = start('ORV-17-CORR-006');
    await clock.advance(20 * SECOND);
    const duration = person.walkTo(`${floorId}-CORR-006`, means);
    await clock.advance(duration + 60 * SECOND);
    expect(judge()).toMatchObject({isRightFloor: true, floorId});
    expect(judge()?.metresOff).toBeLessThan(8);
  });

  test('out of an exit goes on by satellites, and back on Wi-Fi after three fixes', async () => {
    const {clock, person, judge, modes, fixes, loop, listener} = start('ORV-1-CORR-006');
    listener.onFix = fix => fixes.push(fix) && saveLastKnownPosition(fix);
    loop.change({isHandoffAllowed: true});
    await clock.advance(20 * SECOND);
    const wayOut = person.walkTo('OUT-FIELD', 'stairs');
    for (let walked = 0; walked < wayOut + 20 * SECOND; walked += 5 * SECOND) {
      await clock.advance(5 * SECOND);
      // Along its outside the building's Wi-Fi is heard, and must not take the user back in.
      expect(judge()?.metresOff).toBeLessThan(15);
    }
    expect(modes.at(-1)).toBe('gps handoff');
    expect(fixes.at(-1)?.source).toBe('gnss');
    expect(judge()?.metresOff).toBeLessThan(12);
    // An alert from here would still be placed where the building lost sight of the user.
    const lastIndoors = lastKnownPosition();
    const savedAt = Date.parse(lastIndoors?.savedAt ?? '');
    expect(savedAt).toBeLessThan(clock.now() - 60 * SECOND);

    await clock.advance(person.walkTo('ORV-1-CORR-006') + 60 * SECOND);
    expect(modes.at(-1)).toBe('wifi handoff announced');
    expect(judge()).toMatchObject({isRightFloor: true});
    expect(judge()?.metresOff).toBeLessThan(10);
  });

  test('out of an exit goes on by satellites after the app was closed on the way', async () => {
    const {clock, person, judge, modes, fixes, loop, listener} = start('ORV-1-CORR-006');
    listener.onFix = fix => fixes.push(fix) && saveLastKnownPosition(fix);
    loop.change({isHandoffAllowed: true});
    await clock.advance(20 * SECOND);
    await clock.advance(person.walkTo('OUT-FIELD', 'stairs') + 10 * SECOND);
    loop.restart();
    expect(modes.at(-1)).toBe('wifi handoff');
    fixes.length = 0;
    await clock.advance(40 * SECOND);
    expect(modes.at(-1)).toBe('gps handoff');
    expect(judge()?.metresOff).toBeLessThan(12);
  });

  test('into a lift is followed to its end though the phone feels no steps', async () => {
    storage.set('positioning.areScansRationed', true);
    const {clock, person, troubles, loop, judge} = start('ORV-17-CORR-006');
    troubles.areStepsUnfelt = true;
    await clock.advance(20 * SECOND);
    loop.change({floorChange: changeAlong('ORV-17-CORR-006', 'ORV-20-CORR-006', false)});
    await clock.advance(person.walkTo('ORV-20-CORR-006', 'lift') + 90 * SECOND);
    expect(judge()).toMatchObject({isRightFloor: true});
  });

  test.each([
    ['between two scans', true],
    ['with Wi-Fi off', false],
  ])('down and out %s leaves no alert on the floor above', async (_, isWifiOn) => {
    const {clock, person, loop, listener} = start('ORV-18-STAIR-1');
    listener.onFix = saveLastKnownPosition;
    await clock.advance(20 * SECOND);
    const floorChange = changeAlong('ORV-18-STAIR-1', 'ORV-2-STAIR-1', true);
    loop.change({isHandoffAllowed: true, floorChange});
    simulatedPhone.isWifiOn = isWifiOn;
    person.standAt('OUT-FIELD');
    await clock.advance(100 * SECOND);
    expect(lastKnownPosition()?.floorId).toBe('ORV-2');
  });

  test.each([
    ['elsewhere in the building', -30, 300],
    ['outside, sooner than anybody gets there', 80, 60],
  ])('into a silent stairwell stays there though satellites say %s', async (_, metres, seconds) => {
    const {clock, loop, listener, phone, modes} = start('ORV-18-STAIR-1');
    listener.onFix = saveLastKnownPosition;
    await clock.advance(20 * SECOND);
    const floorChange = changeAlong('ORV-18-STAIR-1', 'ORV-2-STAIR-1', true)!;
    const [longitude, latitude] = movedBy(floorChange.at, 90, metres);
    simulatedPhone.world = {
      ...phone,
      scanWifi: async () => [],
      watchPosition: ({intervalMilliseconds}, onFix) =>
        repeat(clock, intervalMilliseconds, () =>
          onFix({longitude, latitude, accuracyMetres: 5, time: clock.now()}),
        ),
    };
    loop.change({isHandoffAllowed: true, floorChange});
    await clock.advance(seconds * SECOND);
    expect(modes).toEqual([]);
    expect(lastKnownPosition()?.floorId).toBe('ORV-18');
  });

  test('down the stairs is known at once when the way out is asked for there', async () => {
    const {clock, person, loop, listener} = start('ORV-17-STAIR-1');
    listener.onFloorLost = vi.fn();
    await clock.advance(20 * SECOND);
    loop.change({isHandoffAllowed: true});
    expect(listener.onFloorLost).not.toHaveBeenCalled();
    loop.change({isHandoffAllowed: false});
    person.walkTo('ORV-2-STAIR-1', 'stairs');
    await clock.advance(60 * SECOND);
    vi.mocked(listener.onFloorLost).mockClear();
    loop.change({isHandoffAllowed: true});
    expect(listener.onFloorLost).toHaveBeenCalledOnce();
  });

  test('with the display off is soon made up for', async () => {
    const {clock, person, phone, troubles, judge} = start('ORV-20-CORR-020');
    await clock.advance(60 * SECOND);
    troubles.areStepsUnfelt = true;
    simulatedPhone.world = {...phone, scanWifi: async () => null};
    person.standAt('ORV-2-CORR-006');
    await clock.advance(150 * SECOND);
    simulatedPhone.world = phone;
    await clock.advance(20 * SECOND);
    expect(judge()?.floorId).toBe('ORV-2');
  });

  test('out of an exit near which Wi-Fi had just come back is not lost', async () => {
    const {clock, person, judge, modes, loop} = start('ORV-2-CORR-006');
    loop.change({isHandoffAllowed: true});
    await clock.advance(40 * SECOND);
    expect(modes).toEqual(['gps handoff', 'wifi handoff announced']);
    await clock.advance(person.walkTo('OUT-FIELD', 'stairs') + 10 * SECOND);
    expect(modes.at(-1)).toBe('gps handoff');
    expect(judge()?.metresOff).toBeLessThan(12);
  });
});

describe('satellites', () => {
  test('find who is outside where only the Wi-Fi of other buildings is heard', async () => {
    const {clock, loop, listener, phone, judge} = start('OUT-FIELD');
    listener.onFloorLost = loop.forgetPlace;
    const scanWifi = async () =>
      [1, 2, 3].map(i => ({
        bssid: `a8:99:00:00:0${i}:00`,
        ssid: 'KVU-Campus',
        level: -60 - i - (clock.now() % 7),
        frequency: 2412,
      }));
    simulatedPhone.world = {...phone, scanWifi};
    loop.change({isHandoffAllowed: true});
    await clock.advance(40 * SECOND);
    expect(judge()?.metresOff).toBeLessThan(15);
  });

  test('chosen together with live position start once', async () => {
    const watches = {started: 0, stopped: 0};
    const {loop, modes, phone} = start();
    simulatedPhone.world = {
      ...phone,
      watchPosition: () => {
        watches.started++;
        return () => watches.stopped++;
      },
    };
    loop.change({isOn: false});
    loop.change({isOn: true, positioningChoice: 'gps'});
    expect(watches).toEqual({started: 1, stopped: 0});
    loop.restart();
    expect(watches).toEqual({started: 2, stopped: 1});
    loop.change({isOn: false});
    expect(watches).toEqual({started: 2, stopped: 2});
    expect(modes).toEqual(['gps manual', 'wifi manual', 'gps manual', 'wifi manual']);
  });

  test('end with the emergency, unless the user has chosen them meanwhile', async () => {
    const {clock, loop, modes} = start('ORV-1-EXIT-1');
    await clock.advance(5 * SECOND);
    loop.change({isHandoffAllowed: true});
    await clock.advance(8 * SECOND);
    loop.change({isHandoffAllowed: false});
    expect(modes).toEqual(['gps handoff', 'wifi handoff']);
    loop.change({isHandoffAllowed: true});
    await clock.advance(8 * SECOND);
    loop.change({positioningChoice: 'gps'});
    loop.change({isHandoffAllowed: false});
    loop.change({positioningChoice: 'wifi'});
    expect(modes.slice(2)).toEqual(['gps handoff', 'gps manual', 'wifi manual announced']);
  });

  test('leave the user on the field when they end, until Wi-Fi is heard again', async () => {
    const {clock, loop, judge} = start('OUT-FIELD');
    loop.change({positioningChoice: 'gps'});
    await clock.advance(10 * SECOND);
    loop.change({positioningChoice: 'wifi'});
    await clock.advance(60 * SECOND);
    expect(judge()?.metresOff).toBeLessThan(15);
  });

  test('that fail say so, and place the user once location is on again', async () => {
    const {clock, troubles, loop, judge} = start('OUT-FIELD');
    troubles.isSatelliteWatchFailing = true;
    loop.change({positioningChoice: 'gps'});
    expect(loop.store.getState().gpsState).toBe('finding');
    await clock.advance(30 * SECOND);
    expect(loop.store.getState().gpsState).toBe('failed');
    troubles.isSatelliteWatchFailing = false;
    await clock.advance(15 * SECOND);
    expect(loop.store.getState().gpsState).toBe('tracking');
    expect(judge()?.metresOff).toBeLessThan(15);
  });
});

describe('the start', () => {
  const surveyedMap = async () => {
    const {surveyedRadioMaps} = await import('../../simulation/survey');
    return surveyedRadioMaps('orvelane', 1).find(map => map.floorId === 'ORV-17');
  };

  const restartWithout = async (answers: Record<string, unknown>) => {
    const {loop, phone} = start();
    BASELINE_RADIO_MAPS.length = 0;
    const scanWifi = vi.fn(phone.scanWifi);
    simulatedPhone.world = {...phone, scanWifi};
    vi.stubGlobal('fetch', async (address: string) => {
      const path = Object.keys(answers).find(end => address.endsWith(end));
      if (!path) throw new Error('out of reach');
      return Response.json(answers[path]);
    });
    loop.restart();
    expect(trial.loop.store.getState().liveState.phase).toBe('checking-maps');
    scanWifi.mockClear();
    await trial.clock.advance(60 * SECOND);
    return scanWifi;
  };

  test.each([
    ['the server is out of reach', {}, NO_DOWNLOAD_TEXT],
    ['none is published', {'/radio-map/versions': {versions: []}}, NO_RADIO_MAP_TEXT],
  ])('fails without a radio map and scans nothing: %s', async (_, answers, errorText) => {
    const scanWifi = await restartWithout(answers);
    expect(trial.loop.store.getState().liveState).toMatchObject({phase: 'failed', errorText});
    expect(scanWifi).not.toHaveBeenCalled();
  });

  test('goes on with the map that it downloads once the server is in reach', async () => {
    const radioMap = await surveyedMap();
    const answers: Record<string, unknown> = {};
    await restartWithout(answers);
    expect(trial.loop.store.getState().liveState.phase).toBe('failed');
    Object.assign(answers, {
      '/radio-map/versions': {
        versions: [
          {floorId: 'ORV-17', version: 1},
          {floorId: 'ORV-18', version: 1},
        ],
      },
      '/radio-map/floors/ORV-17': {url: 'https://files/17'},
      'https://files/17': radioMap,
    });
    await trial.clock.advance(30 * SECOND);
    expect(trial.loop.store.getState().liveState.phase).toBe('tracking');
    // The neighbouring floor was named, but could not be had.
    expect(newestRadioMap('ORV-18')).toBeNull();
    Object.assign(answers, {
      '/radio-map/floors/ORV-18': {url: 'https://files/18'},
      'https://files/18': {...radioMap, floorId: 'ORV-18'},
    });
    await trial.clock.advance(15 * SECOND);
    expect(newestRadioMap('ORV-18')).not.toBeNull();
  });

  test('takes the map that an earlier run stored meanwhile', async () => {
    const radioMap = await surveyedMap();
    await restartWithout({'/radio-map/versions': {versions: []}});
    storage.set('radioMap.server.ORV-17', JSON.stringify(radioMap));
    await trial.clock.advance(30 * SECOND);
    expect(trial.loop.store.getState().liveState.phase).toBe('tracking');
  });

  test('loads a map that is no good less and less often', async () => {
    const file = vi.fn();
    const {clock} = start();
    vi.stubGlobal('fetch', async (address: string) => {
      if (address.endsWith('17')) file();
      const versions = [{floorId: 'ORV-17', version: 1}];
      return Response.json({versions, url: 'https://files/map'});
    });
    await clock.advance(60 * 60 * SECOND);
    expect(file.mock.calls.length).toBeGreaterThan(10);
    expect(file.mock.calls.length).toBeLessThan(20);
  });
});

describe('scans', () => {
  test('that the system refuses or repeats change nothing', async () => {
    const {clock, troubles, loop, fixes} = start();
    troubles.isScanningRationed = true;
    troubles.isLastListRepeated = true;
    await clock.advance(110 * SECOND);
    expect(fixes).toHaveLength(4);
    expect(loop.store.getState().liveState).toMatchObject({phase: 'tracking', missCount: 0});
    await clock.advance(40 * SECOND);
    expect(fixes.length).toBeGreaterThan(4);
  });

  test('find nothing while Wi-Fi is off, and go on when it is back', async () => {
    simulatedPhone.isWifiOn = false;
    const {clock, loop} = start();
    await clock.advance(60 * SECOND);
    expect(loop.store.getState().liveState).toMatchObject({phase: 'finding', missCount: 0});
    simulatedPhone.isWifiOn = true;
    await clock.advance(10 * SECOND);
    expect(loop.store.getState().liveState.phase).toBe('tracking');
  });

  test.each(['isWifiOn', 'isLocationOn'] as const)(
    'that fail without %s lose the floor like silent ones',
    async part => {
      const {clock, listener} = start();
      listener.onFloorLost = vi.fn();
      await clock.advance(20 * SECOND);
      expect(listener.onFloorLost).not.toHaveBeenCalled();
      simulatedPhone[part] = false;
      await clock.advance(40 * SECOND);
      simulatedPhone[part] = true;
      expect(listener.onFloorLost).toHaveBeenLastCalledWith(true);
    },
  );

  test.each([
    ['a place that no surveyor knows', -50, NO_MATCH_TEXT],
    ['hardly any access point', -95, TOO_FEW_ACCESS_POINTS_TEXT],
  ])('fail at the fourth miss: %s', async (_, level, errorText) => {
    const {clock, loop, phone} = start();
    let count = 0;
    const accessPoint = (i: number) => ({
      bssid: `a8:99:00:00:0${i}:00`,
      ssid: 'KVU-Campus',
      level: level - i - (count % 2),
      frequency: 2412,
    });
    const scanWifi = async () => {
      count++;
      return [0, 1, 2, 3].map(accessPoint);
    };
    simulatedPhone.world = {...phone, scanWifi};
    await clock.advance(13 * SECOND);
    expect(loop.store.getState().liveState.phase).toBe('finding');
    await clock.advance(12 * SECOND);
    expect(loop.store.getState().liveState).toMatchObject({phase: 'failed', errorText});
  });

  test('place also whoever has a full phone, for alerts too', async () => {
    const set = vi.spyOn(storage, 'set').mockImplementation(() => {
      throw new Error('Full');
    });
    const {clock, fixes, listener} = start();
    listener.onFix = fix => {
      saveLastKnownPosition(fix);
      fixes.push(fix);
    };
    await clock.advance(20 * SECOND);
    expect(fixes.length).toBeGreaterThan(1);
    expect(lastKnownPosition()?.at).toEqual(fixes.at(-1)?.at);
    set.mockRestore();
  });

  test('go on after one that could not be handled', async () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    const {clock, listener, fixes} = start();
    listener.onScanCleaned = () => {
      throw new Error('a fault on the screen');
    };
    await clock.advance(4 * SECOND);
    expect(warn).toHaveBeenCalledOnce();
    listener.onScanCleaned = () => {};
    await clock.advance(10 * SECOND);
    expect(fixes.length).toBeGreaterThan(0);
    warn.mockRestore();
  });

  test('of a stopped run come too late to matter', async () => {
    const {clock, loop, fixes} = start();
    await clock.advance(SECOND);
    expect(loop.store.getState().isScanning).toBe(true);
    loop.change({isOn: false});
    expect(loop.store.getState()).toMatchObject({isScanning: false, liveState: {phase: 'off'}});
    await clock.advance(60 * SECOND);
    expect(fixes).toEqual([]);
    expect(loop.store.getState().liveState.phase).toBe('off');
  });
});
