import {layerRanks} from '../layerRanks';

type Place = (below: string | undefined) => void;

/**
 * Knows which layers are on a phone's map, to tell a new one which layer it goes below. Layers keep
 * the place that they were given: the map library moves a layer by taking it off the map.
 *
 * Until the map has its style, though, no layer is drawn. One that goes below another waits for it,
 * for ever if that one has left meanwhile, so it is told whenever another layer comes to lie on it.
 */
export function createLayerAnchors(order: readonly string[]) {
  const layerRank = layerRanks(order);
  /** From bottom to top. */
  const present: {id: string; place: Place}[] = [];
  let isDrawn = false;

  const placeAt = (index: number) => present[index]?.place(present[index + 1]?.id);

  return {
    add(id: string, place: Place) {
      const above = present.findIndex(other => layerRank(other.id) > layerRank(id));
      const index = above < 0 ? present.length : above;
      present.splice(index, 0, {id, place});
      placeAt(index);
      if (!isDrawn) placeAt(index - 1);
    },
    remove(id: string) {
      const index = present.findIndex(layer => layer.id === id);
      present.splice(index, 1);
      if (!isDrawn) placeAt(index - 1);
    },
    /** The map has its style, and draws the layers. */
    handleDrawn() {
      isDrawn = true;
    },
  };
}

export type LayerAnchors = ReturnType<typeof createLayerAnchors>;
