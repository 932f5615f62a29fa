import type {MotionSensors} from '../src/platform/sensors/motionSensors.types';
import {WALKING_METRES_PER_SECOND} from './journey';
import type {Person, Whereabouts} from './person';
import type {Random} from './random';
import type {Troubles} from './world';
import type {WorldClock} from './worldClock';

const STEP_METRES = 0.7;
const STEP_SHAKE_G = 0.3;
const STAIRS_SHAKE_G = 0.35;
const STEPS_PER_SECOND_ON_STAIRS = 1.7;
const HAND_TREMBLE_G = 0.01;
const COMPASS_WOBBLE_DEGREES = 4;
/** The earth's magnetic field, in microtesla. */
const FIELD_NORTHWARDS = 25;
const FIELD_DOWNWARDS = 12;

/** The motion sensors of a phone that somebody holds before them while walking. */
export function createWalkSensors(
  clock: WorldClock,
  person: Person,
  troubles: Troubles,
  random: Random,
): MotionSensors {
  // Nobody's steps are exactly as long as the phone takes them to be, and every compass is off.
  const stepMetres = STEP_METRES * (1 + 0.06 * random.normal());
  const compassError = 4 * random.normal();

  const magnitude = ({doing}: Whereabouts) => {
    const tremble = HAND_TREMBLE_G * random.normal();
    if (troubles.areStepsUnfelt) return 1 + tremble;
    const seconds = clock.now() / 1000;
    if (doing === 'walk')
      return 1 + tremble + shake(seconds, WALKING_METRES_PER_SECOND / stepMetres, STEP_SHAKE_G);
    if (doing === 'stairs')
      return 1 + tremble + shake(seconds, STEPS_PER_SECOND_ON_STAIRS, STAIRS_SHAKE_G);
    return 1 + tremble;
  };

  const shownHeading = () =>
    person.whereabouts().heading + compassError + COMPASS_WOBBLE_DEGREES * random.normal();

  return {
    watchAcceleration: (interval, onReading) =>
      repeat(clock, interval, () => onReading({x: 0, y: 0, z: magnitude(person.whereabouts())})),
    watchMagneticField: (interval, onReading) =>
      repeat(clock, interval, () => {
        const heading = (shownHeading() * Math.PI) / 180;
        onReading({
          x: -FIELD_NORTHWARDS * Math.sin(heading),
          y: FIELD_NORTHWARDS * Math.cos(heading),
          z: -FIELD_DOWNWARDS,
        });
      }),
    watchRotation: (interval, onReading) =>
      repeat(clock, interval, () => {
        onReading({alpha: (-shownHeading() * Math.PI) / 180});
      }),
  };
}

const shake = (seconds: number, stepsPerSecond: number, strength: number) =>
  strength * Math.sin(2 * Math.PI * stepsPerSecond * seconds);

/** Runs an action at an interval until the returned function is called. */
export function repeat(clock: WorldClock, milliseconds: number, action: () => void): () => void {
  let cancel = clock.after(milliseconds, tick);
  let isOver = false;
  function tick() {
    cancel = clock.after(milliseconds, tick);
    action();
    if (isOver) cancel();
  }
  return () => {
    isOver = true;
    cancel();
  };
}
