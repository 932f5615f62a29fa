import {floorIdOf} from '../src/building/floorIds';
import {simulatedPhone} from '../src/platform/sensors/simulatedPhone';
import type {LivePositionListener} from '../src/positioning/livePosition';
import {createLivePositionLoop} from '../src/positioning/livePositionLoop';
import type {PositionFix} from '../src/positioning/positionFix';
import {BASELINE_RADIO_MAPS} from '../src/positioning/radio-map/baselineRadioMaps';
import {metresBetween, placeOf} from './building';
import {type SurveyedRadioMap, type SurveyOptions, surveyedRadioMaps} from './survey';
import {createWorld} from './world';
import {createManualClock} from './worldClock';

/** How far, in metres, and on which floor the app believed the user to be at a moment. */
export type Judgement = {metresOff: number; isRightFloor: boolean; floorId: string | null};

/** By seed; another survey of the same building may take the place of its own. */
export const trialSurveys = new Map<string, SurveyedRadioMap[]>();

/** The app's live position, switched on in a world of its own whose time the caller moves. */
export function startLivePositionTrial(seed: string, start?: string, options: SurveyOptions = {}) {
  const clock = createManualClock();
  const world = createWorld(seed, clock, start, options);
  const fixes: PositionFix[] = [];
  const modes: string[] = [];
  /** What the app does with the news; tests put their own in. */
  const listener: LivePositionListener = {
    onFix: fix => fixes.push(fix),
    onRecall: () => {},
    onFloorLost: () => {},
    onScanCleaned: () => {},
    onHeading: () => {},
    onPositioningMode: (mode, reason, isAnnounced) =>
      modes.push(`${mode} ${reason}${isAnnounced ? ' announced' : ''}`),
  };

  simulatedPhone.world = world.phone;
  // The app comes with the survey of this very building.
  const building = [seed, ...Object.entries(options).flat()].join(' ');
  const survey = trialSurveys.get(building) ?? surveyedRadioMaps(seed, 0, options);
  trialSurveys.set(building, survey);
  BASELINE_RADIO_MAPS.splice(0, Number.POSITIVE_INFINITY, ...survey);
  const loop = createLivePositionLoop(listener, clock);
  loop.change({isOn: true});

  return {
    ...world,
    clock,
    loop,
    listener,
    fixes,
    modes,

    /** Compares the latest position with the truth; null before the first one. */
    judge(): Judgement | null {
      const fix = fixes.at(-1);
      if (!fix) return null;
      const {place} = world.person.whereabouts();
      return {
        metresOff: metresBetween(placeOf(fix.at, place.level), place),
        isRightFloor: fix.floorId === floorIdOf(place.level),
        floorId: fix.floorId,
      };
    },
  };
}
