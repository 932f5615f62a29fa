import {type KnnSettings, nearestNeighbours} from './estimatePosition';
import {type FloorVote, homeFloorVotes, sharedVotes} from './homeFloorVotes';
import {allFingerprints, type IndexedRadioMap} from './indexRadioMap';

export type FloorDetection = {
  floorId: string;
  /** Highest weight first. */
  votes: FloorVote[];
};
type Scan = {bssid: string; rssi: number}[];

/** On: access points vote for their home floors. Off: the most alike fingerprints vote. */
export const USE_HOME_FLOOR_VOTE: boolean = true;

export function detectFloor(
  scan: Scan,
  radioMap: IndexedRadioMap,
  settings: KnnSettings,
  useHomeFloorVote = USE_HOME_FLOOR_VOTE,
): FloorDetection | null {
  return useHomeFloorVote
    ? homeFloorDetection(scan, radioMap)
    : neighbourFloorDetection(scan, radioMap, settings);
}

export function homeFloorDetection(scan: Scan, radioMap: IndexedRadioMap): FloorDetection | null {
  return winnerOf(homeFloorVotes(scan, radioMap.homeFloors));
}

export function neighbourFloorDetection(
  scan: Scan,
  radioMap: IndexedRadioMap,
  settings: KnnSettings,
): FloorDetection | null {
  const neighbours = nearestNeighbours(scan, allFingerprints(radioMap), settings);
  return winnerOf(
    sharedVotes(
      neighbours.map(({fingerprint, weight}) => ({floorId: fingerprint.floorId, weight})),
    ),
  );
}

const winnerOf = (votes: FloorVote[]): FloorDetection | null =>
  votes.length > 0 ? {floorId: votes[0].floorId, votes} : null;
