import type {Clock} from '../base/clock';
import {tapFeedback} from '../base/preferences';
import type {Position} from '../building/geometry';
import {toast} from '../platform/system/toast';
import {PRACTICE_LEVEL} from '../positioning/radio-map/radioMapFloor';
import {type Placing, withNewSpot} from './newSpots';

const FAILED_TEXT = 'That did not work, try again';
/** Longer than a shaking thumb needs for its next tap. */
const STEADY_MILLISECONDS = 500;

type Shown<Question> = Placing & {
  lastBuildingLevel: number;
  question: Question | null;
  revision: number;
};
type Change = {newSpots?: Position[]; question?: null; pendingMove?: null; revision?: number};

type Screen<Question> = {
  now: () => Shown<Question>;
  show: (change: Change) => void;
  showLevel: (level: number) => void;
  /** Does what the surveyor said yes to. */
  answer: (question: Question) => void | Promise<void>;
};

/** What presses mean alike on the screens that place points on a floor. */
export function createSurveyorPresses<Question extends string>({
  now,
  show,
  showLevel,
  answer,
}: Screen<Question>) {
  const dataChanged = () => show({revision: now().revision + 1});

  function place(at: Position, isExactSpot: boolean) {
    const newSpots = withNewSpot(now(), at, isExactSpot);
    if (!newSpots) return;
    tapFeedback();
    show({newSpots});
  }

  /** The phone may have no room, or refuse to store for another reason. */
  async function changeData(change: () => void | Promise<void>) {
    try {
      await change();
    } catch {
      toast.long(FAILED_TEXT);
    }
    dataChanged();
  }

  return {
    dataChanged,
    changeData,

    addNewSpots: (add: (spot: Position) => void, stopPlacing: () => void) =>
      changeData(() => {
        const {newSpots} = now();
        newSpots.forEach((spot, i) => {
          add(spot);
          // Those that the phone has no room for stay to be tried again.
          show({newSpots: newSpots.slice(i + 1)});
        });
        stopPlacing();
      }),

    presses: {
      togglePracticeFloor() {
        const {level, lastBuildingLevel} = now();
        showLevel(level === PRACTICE_LEVEL ? lastBuildingLevel : PRACTICE_LEVEL);
      },

      pressFloor: (at: Position) => place(at, false),
      holdMap: (at: Position) => place(at, true),

      pressNewSpot(index: number) {
        tapFeedback();
        show({newSpots: now().newSpots.filter((_, i) => i !== index)});
      },

      async confirm() {
        const {question} = now();
        show({question: null});
        if (question) await answer(question);
      },

      cancel() {
        const {question} = now();
        show({question: null, pendingMove: null});
        // Drawn anew, the marker stands where it was.
        if (question === 'move') dataChanged();
      },
    },
  };
}

/** For a button that starts and stops: a shaking thumb's second tap would undo what the first did. */
export function steadyPress(press: () => void, clock: Clock): () => void {
  let isSteady = true;
  return () => {
    if (!isSteady) return;
    isSteady = false;
    clock.after(STEADY_MILLISECONDS, () => {
      isSteady = true;
    });
    press();
  };
}
