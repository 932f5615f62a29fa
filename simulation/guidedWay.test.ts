import {beforeEach, expect, test, vi} from 'vitest';
import type {RouteState} from '../src/building/routes/routeState';
import {followGuidance} from './guidedWay';

beforeEach(() => {
  vi.stubGlobal('fetch', () => Promise.reject(new Error('out of reach')));
});

const wayOut = (route: RouteState) => route.previewEvacuation('footbridge');
const toRoom = (route: RouteState) => route.preview('Room 1708');
const toLab = (route: RouteState) => route.preview('Data Science & Analytics Lab');

// Over sixteen worlds the shares are far lower: npm run bench -- wayOut
test.each([
  ['out from floor 18', 'ORV-18-CORR-006', wayOut, false, 5],
  ['out from floor 18, with few scans', 'ORV-18-CORR-006', wayOut, true, 15],
  ['up to a lab by stairs, with few scans', 'ORV-17-CORR-006', toLab, true, 15],
  ['up to a room by lift, with few scans', 'ORV-1-CORR-006', toRoom, true, 15],
])(
  'the app says the right thing nearly all the way: %s',
  async (...[, start, route, isScanningRationed, mostPercent]) => {
    const {seconds, isOnGpsAtEnd} = await followGuidance('orvelane', start, route, {
      isScanningRationed,
    });
    const wrong = seconds.filter(({isRight}) => !isRight);
    expect((100 * wrong.length) / seconds.length).toBeLessThan(mostPercent);
    expect(isOnGpsAtEnd).toBe(route === wayOut);
  },
);
