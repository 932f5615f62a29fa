// @vitest-environment jsdom
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {distanceInMetres, movedBy, type Position} from '../../../building/geometry';
import {createGlide, createSlide, type SlideAim} from './dotMotion';
import {positionAlongPath, slideMilliseconds} from './slidePath';

const HOME: Position = [-38.25, 15.1];
/**
 * Bearing 90 points east, so distances from HOME equal the metres passed in.
 */
const east = (metres: number) => movedBy(HOME, 90, metres);
const aim = (metres: number, changes: Partial<SlideAim> = {}): SlideAim => ({
  position: east(metres),
  level: 17,
  isOnCorridor: false,
  shouldReduceMotion: false,
  ...changes,
});

// Slides and glides read the clock and wait on timers; fake ones move both forward together.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function slideFromHome() {
  const slide = createSlide(HOME);
  // Records level 17 as the last aim. A slide without a last aim takes any level for its own, and
  // the case of another floor would prove nothing.
  slide.slideTo(aim(0));
  return {slide, metres: () => distanceInMetres(HOME, slide.position.getState())};
}

test('walks to a new place at walking speed', () => {
  const {slide, metres} = slideFromHome();
  slide.slideTo(aim(4.2));
  vi.advanceTimersByTime(1000);
  // 4.2 m at 1.4 m/s take 3 seconds, so the first second covers a third.
  expect(metres()).toBeCloseTo(1.4, 2);
  // Goes to 3100 ms, past the end at 3000, so that the closing tick has run and cleared its
  // interval.
  vi.advanceTimersByTime(2100);
  expect(metres()).toBeCloseTo(4.2, 6);
  expect(vi.getTimerCount()).toBe(0);
});

test.each<[string, SlideAim]>([
  ['a step', aim(0.9)],
  ['a long way', aim(26)],
  ['another floor', aim(3, {level: 18})],
  ['reduced motion', aim(3, {shouldReduceMotion: true})],
  [
    'corridors that lead nowhere near',
    aim(3, {level: 17, isOnCorridor: true, position: east(900)}),
  ],
])('jumps for %s', (_, next) => {
  // The position is checked without advancing the clock: a jump has to happen within the call
  // itself.
  const {slide} = slideFromHome();
  slide.slideTo(next);
  expect(slide.position.getState()).toEqual(next.position);
  expect(vi.getTimerCount()).toBe(0);
});

test('an equal aim leaves the slide alone, a new one starts from where the dot is', () => {
  const {slide, metres} = slideFromHome();
  slide.slideTo(aim(4.2));
  vi.advanceTimersByTime(1000);
  slide.slideTo(aim(4.2));
  vi.advanceTimersByTime(1000);
  // Two seconds at 1.4 m/s, with the repeated aim in between making no difference.
  expect(metres()).toBeCloseTo(2.8, 2);

  // Turns round at 2.8 m; one second back leaves 1.4 m.
  slide.slideTo(aim(0));
  vi.advanceTimersByTime(1000);
  expect(metres()).toBeCloseTo(1.4, 2);
  slide.stop();
  expect(vi.getTimerCount()).toBe(0);
});

test('a glide reaches each jump in its time, and stops with its owner', () => {
  const {slide} = slideFromHome();
  const glide = createGlide(slide.position, 120);
  const stop = glide.start();
  const metres = () => distanceInMetres(HOME, glide.position.getState());
  slide.slideTo(aim(0.9));
  vi.advanceTimersByTime(60);
  // At half of the 120 ms the glide is somewhere near 0.45 m. The bounds are wide because its
  // frames do not fall exactly on that moment.
  expect(metres()).toBeGreaterThan(0.2);
  expect(metres()).toBeLessThan(0.6);
  vi.advanceTimersByTime(100);
  expect(metres()).toBeCloseTo(0.9, 6);

  // This jump asks for a new frame, so stopping has something pending to cancel.
  slide.slideTo(aim(0));
  stop();
  expect(vi.getTimerCount()).toBe(0);
});

// 3 m at 1.4 m/s take 2142.857 ms. 7 m reach 5000 ms exactly, and 20 m show that longer slides
// stay at that limit.
test.each([
  [3, 2142.857],
  [7, 5000],
  [20, 5000],
])('a slide of %d m takes %d ms', (metres, milliseconds) => {
  expect(slideMilliseconds(metres)).toBeCloseTo(milliseconds, 2);
});

// The doubled HOME adds a leg of no length, which must not upset the shares. Out 2 m and back 2 m,
// half of the way is the bend itself.
test.each<[string, Position[], number, Position]>([
  ['no path', [], 0.5, [0, 0]],
  ['the start', [HOME, HOME, east(2)], 0, HOME],
  ['halfway round a bend', [HOME, HOME, east(2), HOME], 0.5, east(2)],
  ['the end', [HOME, east(2), east(3)], 1, east(3)],
])('finds %s', (_, path, fraction, expected) => {
  // Measures a distance instead of comparing coordinates, which leaves room for rounding.
  expect(distanceInMetres(positionAlongPath(path, fraction), expected)).toBeLessThan(1e-6);
});
