/** A layer's place in the pile; the higher, the nearer to the eye. */
export type LayerRank = (id: string) => number;

export function layerRanks(order: readonly string[]): LayerRank {
  const ranks = new Map(order.map((id, rank) => [id, rank]));
  return id => ranks.get(id) ?? order.length;
}
