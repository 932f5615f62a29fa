import {layerRanks} from '../layerRanks';

/**
 * Knows which layers are on a phone's map, to tell a new one which layer it goes below. Layers keep
 * the place that they were given: the map library moves a layer by taking it off the map.
 */
export function createLayerAnchors(order: readonly string[]) {
  const layerRank = layerRanks(order);
  const present = new Set<string>();
  return {
    /** Adds a layer and answers the lowest layer above its place, if there is one. */
    add(id: string): string | undefined {
      const above = [...present].filter(other => layerRank(other) > layerRank(id));
      present.add(id);
      return above.reduce<string | undefined>(
        (lowest, other) =>
          lowest === undefined || layerRank(other) < layerRank(lowest) ? other : lowest,
        undefined,
      );
    },
    remove(id: string) {
      present.delete(id);
    },
  };
}

export type LayerAnchors = ReturnType<typeof createLayerAnchors>;
