import type {Position} from '../../../building/geometry';
import type {Layer, LineString} from '../../../building/layers';

export type TracedLine = {
  coordinates: Position[] | null;
  /** Whether a new line grows from its start; else it shows whole at once. */
  isTracedIn: boolean;
  /** The whole line that the coordinates are a part of: only another one counts as new. */
  whole?: Position[] | null;
};

/** What draws the line: a source of the map, or what stands before one. */
export type TraceTarget = {
  setData(line: Layer<LineString, object>): void;
  setShownFraction(fraction: number): void;
};

const NO_LINE: TracedLine = {coordinates: null, isTracedIn: true};
const TRACE_DELAY = 350;
const TRACE_DURATION = 900;
const RETRACT_DURATION = 500;

/** Draws a line that grows when it is new and shrinks back when it goes. */
export function createLineTrace(source: () => TraceTarget | null) {
  let last = NO_LINE;
  let shownFraction = 1;
  let frame: number | undefined;

  function showFraction(fraction: number) {
    shownFraction = fraction;
    source()?.setShownFraction(fraction);
  }

  function animateTo(target: number, duration: number, delay: number, onEnd?: () => void) {
    stop();
    const from = shownFraction;
    const startsAt = Date.now() + delay;
    const step = () => {
      const share = Math.min(1, Math.max(0, (Date.now() - startsAt) / duration));
      if (share > 0) showFraction(from + (target - from) * easeInOutCubic(share));
      if (share < 1) frame = requestAnimationFrame(step);
      else onEnd?.();
    };
    frame = requestAnimationFrame(step);
  }

  function stop() {
    if (frame !== undefined) cancelAnimationFrame(frame);
    frame = undefined;
  }

  return {
    /** A line equal to the last one changes nothing: what is growing goes on growing. */
    show(next: TracedLine) {
      const before = last;
      last = next;
      const {coordinates, isTracedIn} = next;
      if (!coordinates) {
        const clear = () => source()?.setData(lineFeatures(null));
        if (before.coordinates) animateTo(0, RETRACT_DURATION, 0, clear);
        return;
      }
      const isNew = !isSamePath(before.whole ?? before.coordinates, next.whole ?? coordinates);
      if (!isTracedIn) {
        stop();
        showFraction(1);
      } else if (isNew || !before.coordinates) {
        showFraction(0);
        animateTo(1, TRACE_DURATION, TRACE_DELAY);
      }
      if (!isSamePath(before.coordinates, coordinates))
        source()?.setData(lineFeatures(coordinates));
    },
    stop() {
      stop();
      last = NO_LINE;
    },
  };
}

function lineFeatures(coordinates: Position[] | null): Layer<LineString, object> {
  const features = coordinates
    ? [
        {
          type: 'Feature' as const,
          properties: {},
          geometry: {type: 'LineString' as const, coordinates},
        },
      ]
    : [];
  return {type: 'FeatureCollection', features};
}

function isSamePath(a: Position[] | null, b: Position[] | null): boolean {
  if (a === b) return true;
  if (!a || !b || a.length !== b.length) return false;
  return a.every(([longitude, latitude], i) => longitude === b[i][0] && latitude === b[i][1]);
}

const easeInOutCubic = (share: number) =>
  share < 0.5 ? 4 * share ** 3 : 1 - (2 - 2 * share) ** 3 / 2;
