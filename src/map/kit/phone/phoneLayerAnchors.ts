import {layerRanks} from '../layerRanks';

type Place = (below: string | undefined) => void;

/**
 * Knows which layers are on a phone's map, to tell a new one which layer it goes below. Layers keep
 * the place that they were given: the map library moves a layer by taking it off the map.
 *
 * Until the map has its style, though, no layer is drawn. One that goes below another waits for it,
 * for ever if that one has left meanwhile, so all places are given anew with every change.
 */
export function createLayerAnchors(order: readonly string[]) {
  const layerRank = layerRanks(order);
  const present = new Map<string, Place>();
  let isDrawn = false;

  /** The lowest layer above a layer's place, if there is one. */
  function lowestAbove(id: string) {
    const above = [...present.keys()].filter(other => layerRank(other) > layerRank(id));
    return above.reduce<string | undefined>(
      (lowest, other) =>
        lowest === undefined || layerRank(other) < layerRank(lowest) ? other : lowest,
      undefined,
    );
  }

  function placeAll() {
    for (const [id, place] of present) place(lowestAbove(id));
  }

  return {
    add(id: string, place: Place) {
      present.set(id, place);
      if (isDrawn) place(lowestAbove(id));
      else placeAll();
    },
    remove(id: string) {
      present.delete(id);
      if (!isDrawn) placeAll();
    },
    /** The map has its style, and draws the layers. */
    handleDrawn() {
      isDrawn = true;
    },
  };
}

export type LayerAnchors = ReturnType<typeof createLayerAnchors>;
