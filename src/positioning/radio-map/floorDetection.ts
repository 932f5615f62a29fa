import {DEFAULT_KNN_SETTINGS, type KnnSettings, nearestNeighbours} from './estimatePosition';
import {type FloorVote, homeFloorShare, homeFloorVotes, sharedVotes} from './homeFloorVotes';
import {allFingerprints, type IndexedRadioMap} from './indexRadioMap';

export type FloorDetection = {
  floorId: string;
  /** Highest weight first. */
  votes: FloorVote[];
  /** How clearly it is this floor, from 0 to 1: on a floor that no radio map knows it is low. */
  share: number;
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

/** The floor of a cleaned scan; null also where most radios belong to no floor that is known. */
export function clearFloor(scan: Scan, radioMap: IndexedRadioMap): string | null {
  const floor = detectFloor(scan, radioMap, DEFAULT_KNN_SETTINGS);
  return floor && floor.share >= 0.5 ? floor.floorId : null;
}

export function homeFloorDetection(scan: Scan, radioMap: IndexedRadioMap): FloorDetection | null {
  const {homeFloors} = radioMap;
  const winner = winnerOf(homeFloorVotes(scan, homeFloors));
  return winner && {...winner, share: homeFloorShare(scan, homeFloors, winner.floorId)};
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
  votes.length > 0 ? {floorId: votes[0].floorId, votes, share: votes[0].weight} : null;
