import type {CameraMove} from './MapView';

/**
 * A move that comes while another is under way keeps what it does not name from where the camera was
 * going, not from where it happens to be.
 */
export function createMoveMerger(now: () => number = Date.now) {
  let target: CameraMove = {};
  let endsAt = 0;
  return {
    merge(move: CameraMove): CameraMove {
      const merged = now() < endsAt ? {...target, ...move} : move;
      const {centerCoordinate, zoomLevel, pitch, heading, bottomInset} = merged;
      target = definedOnly({centerCoordinate, zoomLevel, pitch, heading, bottomInset});
      endsAt = now() + (move.animationDuration ?? 0);
      return {...move, ...target};
    },
    /** The user has taken hold of the camera: what was under way is over. */
    forget() {
      endsAt = 0;
    },
  };
}

function definedOnly<T extends object>(record: T) {
  return Object.fromEntries(
    Object.entries(record).filter(([, value]) => value !== undefined),
  ) as Partial<T>;
}
