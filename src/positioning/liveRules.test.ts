/*
 * Pins the rules of live positioning at their limits, from the live state and the title to
 * fallback starts, the shown floor, dead zones and exits. The rules are called directly with plain
 * values, and tables hold the cases that differ only in input. Where a rule depends on earlier
 * scans, the test feeds the returned state into the next call. The stairs and exit tests read the
 * building's own routing graph, so renaming its nodes breaks them.
 */
import {describe, expect, test} from 'vitest';
import {CAMPUS_BOUNDS_NORTHEAST, movedBy} from '../building/geometry';
import {routingGraph} from '../building/routes/routingGraph';
import {bannerContent, floorAfterLiveFix, routeDisabledLabel} from '../map/screen/mapScreenRules';
import {type DeadZoneScan, nextDeadZone, OUTSIDE_DEAD_ZONE} from './deadZone';
import {fallbackStartText, minutesSince, routeStartOf} from './fallbackStart';
import {exitGeofenceAt, exitGeofences} from './gps/exitGeofences';
import {gpsStateAfterFix, gpsStatusPill} from './gps/gpsHandoff';
import {isInsideCampus} from './gps/isInsideCampus';
import {
  nextLiveState,
  type ScanOutcome,
  scanOutcome,
  startState,
  TRACKING_STATE,
  titleStatusPill,
} from './livePositionState';
import {isNearStairsOrLift} from './tracker/stairsAndLifts';

describe('the live state', () => {
  test('fails at the fourth miss in a row, with the reason of the latest', () => {
    const outcomes: ScanOutcome[] = ['no-match', 'no-match', 'no-match', 'too-few-access-points'];
    // Replays ever longer prefixes from a fresh start, which gives the state after one, two, three
    // and four misses.
    const states = outcomes.map((_, i) =>
      outcomes.slice(0, i + 1).reduce(nextLiveState, startState(false)),
    );
    expect(states.map(state => state.phase)).toEqual(['finding', 'finding', 'finding', 'failed']);
    // Three of the four misses were "no-match", yet the last one decides the text.
    expect(states[3].errorText).toBe('Too few access points. Loosen the signal cutoff.');
    // One fix is enough to leave the failed phase, and it resets the count as well.
    expect(nextLiveState(states[3], 'fix')).toEqual(TRACKING_STATE);
  });

  // The two rows sit on either side of the minimum of shared access points.
  test.each([
    [2, 'too-few-access-points'],
    [3, 'no-match'],
  ])('%d access points without a fix are %s', (kept, expected) => {
    expect(scanOutcome(kept, false)).toBe(expected);
  });

  // A recheck is running in every row, so each row shows what outranks it. The first also sets the
  // dead zone, to prove that satellites come before both.
  test.each([
    ['satellites before all', true, true, 'GPS signal weak'],
    ['weak Wi-Fi before a recheck', true, false, 'Weak Wi-Fi here. Your position may drift.'],
    ['a recheck', false, false, 'Rechecking position'],
  ])('the title says: %s', (_, isInsideDeadZone, isGpsMode, text) => {
    const gpsPill = gpsStatusPill('weak');
    expect(titleStatusPill(TRACKING_STATE, isInsideDeadZone, true, isGpsMode, gpsPill).text).toBe(
      text,
    );
  });

  test('GPS counts as weak beyond 30 m', () => {
    // The limit itself still counts as tracking.
    expect([30, 30.5].map(gpsStateAfterFix)).toEqual(['tracking', 'weak']);
  });
});

// The wording changes at 60 minutes. Hours are rounded down: 150 minutes are 2.5 hours and read as
// 2 h.
test.each([
  [0, 'From your last known position, just now'],
  [59, 'From your last known position, 59 min ago'],
  [60, 'Your last known position is 1 h old'],
  [150, 'Your last known position is 2 h old'],
])('a route from a position %d min old begins with "%s"', (minutes, text) => {
  expect(fallbackStartText(minutes)).toBe(text);
});

test('a route can start at the last known position', () => {
  const savedAt = '2026-01-05T09:00:00.000Z';
  const saved = {at: [1, 2] as [number, number], floorId: 'ORV-17', accuracy: 5, savedAt};
  expect(routeStartOf(saved)).toEqual({position: [1, 2], level: 17});
  // 119 seconds are one full minute, because started minutes don't count.
  expect(minutesSince(savedAt, Date.parse(savedAt) + 119_000)).toBe(1);
  // A position saved "in the future", as after a clock change, is 0 minutes old and never
  // negative.
  expect(minutesSince(savedAt, Date.parse(savedAt) - 119_000)).toBe(0);
});

test('the campus ends behind its edge', () => {
  // The corner itself is inside; a step of 0.1 beyond it is not.
  expect(isInsideCampus(CAMPUS_BOUNDS_NORTHEAST)).toBe(true);
  expect(isInsideCampus(movedBy(CAMPUS_BOUNDS_NORTHEAST, 0, 0.1))).toBe(false);
});

// The numbers are the floor of the fix, the floor of the fix before and the floor on screen. The
// screen follows only if it showed the previous floor, except on the first fix; null leaves it
// alone. The last row repeats the first with a route running.
test.each([
  ['the first fix is elsewhere', 18, 1, 1, true, false, 18],
  ['the user is followed upstairs', 19, 18, 18, false, false, 19],
  ['the user looks at another floor', 19, 18, 20, false, false, null],
  ['a route decides by itself', 18, 1, 1, true, true, null],
])('the shown floor changes after a fix: %s', (_, fix, previous, shown, isFirst, isRouting, to) => {
  expect(floorAfterLiveFix(fix, previous, shown, isFirst, isRouting)).toBe(to);
});

// A recheck puts the status above even a route. Otherwise a route beats a room and a room beats
// the status, and an empty text shows no banner.
test.each([
  [true, true, 'Finding position', true, 'status'],
  [true, true, 'Finding position', false, 'route'],
  [false, true, 'Finding position', false, 'room'],
  [false, false, 'Finding position', false, 'status'],
  [false, false, '', true, 'none'],
])('the banner (routing %s, room %s, "%s", recheck %s) shows %s', (...given) => {
  const [isRouting, hasRoom, text, isRechecking, content] = given;
  expect(bannerContent(isRouting, hasRoom, text, isRechecking)).toBe(content);
});

// The first flag is set in all three calls. The third flag replaces its reason with another, and
// the second removes the label.
test('the route button names the reason that counts', () => {
  expect(routeDisabledLabel(true, false, false, false)).toBe('Restricted area');
  expect(routeDisabledLabel(true, false, true, false)).toBe('No route found');
  expect(routeDisabledLabel(true, true, false, false)).toBeUndefined();
});

describe('a dead zone', () => {
  // Time and floor are taken from the scan's index, so a logged visit reveals which scans it was
  // built from.
  const scan = (letter: string, i: number): DeadZoneScan => ({
    isWeak: letter === 'w',
    time: String(i),
    floorId: `ORV-${i}`,
    isNearStairsOrLift: false,
    isSimulated: false,
  });

  // Two weak scans in a row enter the zone and two good ones leave it. A single scan of the other
  // kind changes nothing, as "wgw" and "wwgwg" show.
  test.each([
    ['wgw', '...'],
    ['ww', '.#'],
    ['wwgwg', '.####'],
    ['wwwgg', '.###.'],
  ])('after %s the user was inside at %s', (scans, inside) => {
    let state = OUTSIDE_DEAD_ZONE;
    const seen = [...scans].map((letter, i) => {
      state = nextDeadZone(state, scan(letter, i)).state;
      return state.isInside ? '#' : '.';
    });
    expect(seen.join('')).toBe(inside);
  });

  test('is logged from the scan that entered it to the one that left', () => {
    let state = OUTSIDE_DEAD_ZONE;
    const steps = [...'wwwgg'].map((letter, i) => {
      const step = nextDeadZone(state, scan(letter, i));
      state = step.state;
      return step;
    });
    // Entering is reported once, at the second weak scan, and not repeated while the user stays
    // inside.
    expect(steps.map(step => step.hasEntered)).toEqual([false, true, false, false, false]);
    // The visit starts at scan 1, which confirmed the zone, not at scan 0, the first weak one. It
    // ends at scan 4, the second good one.
    expect(steps[4].finishedVisit).toEqual({
      floorId: 'ORV-1',
      enteredAt: '1',
      exitedAt: '4',
      isNearStairsOrLift: false,
    });
  });

  test('near stairs is within 8 m of them on the same floor', () => {
    const stairs = routingGraph.getNode('ORV-17-STAIR-1')?.data.at ?? [0, 0];
    expect(isNearStairsOrLift(movedBy(stairs, 0, 7.9), 'ORV-17')).toBe(true);
    // The same spot one floor down doesn't count, however close it is on the map.
    expect(isNearStairsOrLift(movedBy(stairs, 0, 7.9), 'ORV-16')).toBe(false);
  });
});

describe('the exits', () => {
  const exits = exitGeofences(routingGraph);

  test('are those that lead outside', () => {
    // The order is checked too: floor 1 by number, then floor 2.
    expect(exits.map(exit => exit.nodeId)).toEqual([
      ...[1, 2, 3, 4, 5, 6].map(number => `ORV-1-EXIT-${number}`),
      'ORV-2-EXIT-1',
    ]);
    expect(exits.filter(exit => exit.isFootbridge)).toHaveLength(1);
  });

  test('are reached within 20 m on their floor, the nearest first', () => {
    // The twin lies at the same place under another id, so both are equally near and the one
    // listed first must win.
    const [first, second] = [exits[0], {...exits[0], nodeId: 'twin'}];
    const near = movedBy(first.at, 0, 19.9);
    expect(exitGeofenceAt(near, 'ORV-1', [second, first])).toBe(second);
    expect(exitGeofenceAt(near, 'ORV-2', [first])).toBeNull();
    expect(exitGeofenceAt(movedBy(first.at, 0, 20.1), 'ORV-1', [first])).toBeNull();
  });
});
