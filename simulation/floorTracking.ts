import {walkAbout} from './accuracy';
import {findSpot} from './building';
import {startLivePositionTrial} from './livePositionTrial';
import {createRandom} from './random';
import type {Troubles} from './world';

const WATCHED_SECONDS = 300;

/** Seconds from the end of the stairs until the app knows the floor for good. */
export async function measureFloorLag(
  seed: string,
  start: string,
  end: string,
  troubles: Partial<Troubles>,
): Promise<number> {
  const {clock, person, loop, judge, ...trial} = startLivePositionTrial(seed, start);
  Object.assign(trial.troubles, troubles);
  await clock.advance(1000 * (30 + 120 * createRandom(`start ${seed}`).next()));
  person.walkTo(end, 'stairs');
  let arrival: number | null = null;
  let lastWrong = 0;
  for (let second = 0; second < WATCHED_SECONDS; second++) {
    await clock.advance(1000);
    const {place, doing} = person.whereabouts();
    if (place.level !== findSpot(end).level || doing === 'stairs') continue;
    arrival ??= second;
    if (!judge()?.isRightFloor) lastWrong = second + 1;
  }
  loop.change({isOn: false});
  return Math.max(0, lastWrong - (arrival ?? 0));
}

/** How often the app takes somebody to another floor who walks about on theirs. */
export async function countFalseFloorChanges(
  seed: string,
  seconds: number,
  slabLossShare: number,
): Promise<number> {
  const trial = startLivePositionTrial(seed, undefined, {slabLossShare});
  let count = 0;
  let floorBefore: string | null = null;
  await walkAbout(seed, trial, seconds, () => {
    const judgement = trial.judge();
    if (!judgement) return;
    const {floorId, isRightFloor} = judgement;
    // Where somebody has just changed floors, the one they left is still shown, and isn't new.
    if (floorBefore && floorId !== floorBefore && !isRightFloor) count++;
    floorBefore = floorId;
  });
  return count;
}
