export type FloorVote = {floorId: string; weight: number};

export const VOTING_ACCESS_POINT_COUNT = 10;

/** The strongest access points vote for their home floors, the first with the most weight. */
export function homeFloorVotes(
  scan: {bssid: string; rssi: number}[],
  homeFloors: Record<string, string>,
  count = VOTING_ACCESS_POINT_COUNT,
): FloorVote[] {
  const votes = strongest(scan, count).flatMap(({bssid}, rank) => {
    const floorId = homeFloors[bssid];
    return floorId ? [{floorId, weight: count - rank}] : [];
  });
  return sharedVotes(votes);
}

/** A floor's part of the same vote when radios of no known floor vote against it. */
export function homeFloorShare(
  scan: {bssid: string; rssi: number}[],
  homeFloors: Record<string, string>,
  floorId: string,
  count = VOTING_ACCESS_POINT_COUNT,
): number {
  let [won, total] = [0, 0];
  for (const [rank, {bssid}] of strongest(scan, count).entries()) {
    total += count - rank;
    if (homeFloors[bssid] === floorId) won += count - rank;
  }
  return total && won / total;
}

/** Each floor's share of all votes, highest first; of equal floors the one voted for first. */
export function sharedVotes(votes: FloorVote[]): FloorVote[] {
  const total = votes.reduce((sum, vote) => sum + vote.weight, 0);
  const weights = new Map<string, number>();
  for (const {floorId, weight} of votes) weights.set(floorId, (weights.get(floorId) ?? 0) + weight);
  return [...weights]
    .map(([floorId, weight]) => ({floorId, weight: weight / total}))
    .sort((a, b) => b.weight - a.weight);
}

const strongest = <T extends {rssi: number}>(scan: T[], count: number) =>
  [...scan].sort((a, b) => b.rssi - a.rssi).slice(0, count);
