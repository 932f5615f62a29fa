import {findSpot, nearestSpot, type Place, placeOf} from './building';
import {type Leg, type Means, planJourney, planWayAlong} from './journey';
import type {WorldClock} from './worldClock';

export type Doing = 'standing' | Leg['kind'];
/** Where somebody is right now, which way they face and what they do. */
export type Whereabouts = {place: Place; heading: number; doing: Doing};
export type Person = ReturnType<typeof createPerson>;

/** Somebody who carries the phone through the building. */
export function createPerson(clock: WorldClock, start: string) {
  let legs: Leg[] = [];
  let startTime = 0;
  let resting: Whereabouts = {place: findSpot(start), heading: 0, doing: 'standing'};

  function whereabouts(): Whereabouts {
    let elapsed = clock.now() - startTime;
    for (const leg of legs) {
      if (elapsed < leg.milliseconds) return alongLeg(leg, elapsed / leg.milliseconds);
      elapsed -= leg.milliseconds;
    }
    return resting;
  }

  /** Sets off to a spot or a room; returns how long the way takes. */
  function walkTo(target: string, means?: Means): number {
    const destination = findSpot(target);
    return setOff(planJourney(nearestSpot(whereabouts().place), destination, means), destination);
  }

  function setOff(planned: Leg[], destination: Place): number {
    const heading = planned.at(-1)?.heading ?? whereabouts().heading;
    legs = planned;
    startTime = clock.now();
    resting = {place: destination, heading, doing: 'standing'};
    return legs.reduce((sum, leg) => sum + leg.milliseconds, 0);
  }

  function stand(place: Place, heading: number): void {
    legs = [];
    resting = {place, heading, doing: 'standing'};
  }

  return {
    whereabouts,
    walkTo,
    /** Sets off over these spots, such as the nodes of a route; returns how long it takes. */
    walkAlong: (spotIds: string[]) =>
      setOff(planWayAlong(spotIds), findSpot(spotIds[spotIds.length - 1])),
    standAt: (spotOrRoom: string, heading = 0) => stand(findSpot(spotOrRoom), heading),
    standAtPosition: (position: [number, number], level: number, heading = 0) =>
      stand(placeOf(position, level), heading),
  };
}

function alongLeg({kind, from, to, heading}: Leg, share: number): Whereabouts {
  const between = (a: number, b: number) => a + share * (b - a);
  const place: Place = {
    x: between(from.x, to.x),
    y: between(from.y, to.y),
    z: between(from.z, to.z),
    level: share < 0.5 ? from.level : to.level,
    isOutdoors: from.isOutdoors || to.isOutdoors,
  };
  // A staircase turns back at every landing.
  const landing = Math.floor(Math.abs(place.z - from.z) / 2);
  return {
    place,
    heading: kind === 'stairs' ? (heading + landing * 180) % 360 : heading,
    doing: kind,
  };
}
