import {isInside, LEVELS, positionOf, ROOMS, SPOTS} from './building';
import {startLivePositionTrial} from './livePositionTrial';
import {createRandom, type Random} from './random';
import type {Troubles} from './world';

/** Metres between the app's position and the truth, and whether it had the floor right. */
export type Accuracy = {errors: number[]; rightFloors: boolean[]};

const SPOTS_STOOD_AT = 30;
const STANDING_SECONDS = 20;
const WALKING_SECONDS = 300;

/** Stands in open rooms all over the building, switching live position on afresh each time. */
export async function measureStanding(seed: string): Promise<Accuracy> {
  const trial = startLivePositionTrial(seed);
  const random = createRandom(`standing ${seed}`);
  const accuracy: Accuracy = {errors: [], rightFloors: []};
  for (let i = 0; i < SPOTS_STOOD_AT; i++) {
    const {position, level} = anywhere(random);
    trial.person.standAtPosition(position, level, 360 * random.next());
    trial.fixes.length = 0;
    trial.loop.restart();
    for (let second = 0; second < STANDING_SECONDS; second++) {
      const fixCount = trial.fixes.length;
      await trial.clock.advance(1000);
      const judgement = trial.fixes.length > fixCount ? trial.judge() : null;
      if (!judgement) continue;
      accuracy.errors.push(judgement.metresOff);
      accuracy.rightFloors.push(judgement.isRightFloor);
    }
  }
  trial.loop.change({isOn: false});
  return accuracy;
}

/** Walks about one floor and compares the position with the truth every second. */
export async function measureWalking(
  seed: string,
  troubles: Partial<Troubles> = {},
): Promise<Accuracy> {
  const trial = startLivePositionTrial(seed);
  Object.assign(trial.troubles, troubles);
  const accuracy: Accuracy = {errors: [], rightFloors: []};
  await walkAbout(seed, trial, WALKING_SECONDS, () => {
    const judgement = trial.judge();
    if (!judgement) return;
    accuracy.errors.push(judgement.metresOff);
    accuracy.rightFloors.push(judgement.isRightFloor);
  });
  return accuracy;
}

/** Walks from place to place of one floor, calls back every second, and ends the trial. */
export async function walkAbout(
  seed: string,
  {clock, person, loop}: ReturnType<typeof startLivePositionTrial>,
  seconds: number,
  onSecond: () => void,
): Promise<void> {
  const random = createRandom(`walking ${seed}`);
  const level = pick(LEVELS, random);
  const targets = [...SPOTS.values()].filter(spot => spot.level === level && !spot.isOutdoors);
  person.standAt(pick(targets, random).id);
  let arrival = 0;
  for (let second = 0; second < seconds; second++) {
    if (clock.now() >= arrival) arrival = clock.now() + person.walkTo(pick(targets, random).id);
    await clock.advance(1000);
    onSecond();
  }
  loop.change({isOn: false});
}

function anywhere(random: Random): {position: [number, number]; level: number} {
  const {ring, level} = pick(
    ROOMS.filter(room => room.isOpen),
    random,
  );
  const between = (values: number[]) =>
    Math.min(...values) + random.next() * (Math.max(...values) - Math.min(...values));
  for (;;) {
    const place = {x: between(ring.map(({x}) => x)), y: between(ring.map(({y}) => y))};
    if (isInside(ring, place)) return {position: positionOf(place), level};
  }
}

const pick = <T>(items: readonly T[], random: Random): T =>
  items[Math.floor(random.next() * items.length)];
