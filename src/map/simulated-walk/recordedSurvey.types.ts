import type {Position} from '../../building/geometry';
import type {Orientation} from '../../positioning/recordings/surveyCsv';

/** A survey of one floor with its scans, short enough to ship. */
export type RecordedSurvey = {
  floorId: string;
  /** The file that the record was made from; for people only. */
  source: string;
  /** Every access point heard anywhere; vectors and readings name one by its place in this list. */
  bssids: string[];
  points: RecordedPoint[];
};
export type RecordedPoint = {
  pointId: string;
  at: Position;
  vectors: RecordedVector[];
  /** By the direction that the surveyor faced. */
  scans: Record<Orientation, RecordedReading[][]>;
};
export type RecordedVector = [
  accessPoint: number,
  meanRssi: number,
  stdDev: number,
  sampleCount: number,
];
/** One access point in one scan, in whole dBm; a scan lists the strongest first. */
export type RecordedReading = [accessPoint: number, rssi: number];
