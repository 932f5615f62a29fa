import type {Position} from '../building/geometry';

/** Where a position comes from: one matched scan, the tracker, or satellites. */
export type FixSource = 'wifi-knn' | 'fused' | 'gnss';

export type PositionFix = {
  at: Position;
  /** "ORV-" and the level, "TEST" on the practice floor, null when no floor is known. */
  floorId: string | null;
  source: FixSource;
  accuracy: number;
  /** How clearly a Wi-Fi scan names the floor, from 0 to 1. */
  floorShare?: number;
  /** ISO-8601. */
  timestamp: string;
};
