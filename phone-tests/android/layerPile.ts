/** Where a layer goes: below another one, or on top. */
type Place = {id: string; below?: string};

/** The app's layers on one map, placed as Android places them. */
export function createLayerPile() {
  const shown: string[] = [];
  let waiting: Place[] = [];
  let isLoaded = false;

  function add(place: Place) {
    const index = place.below === undefined ? shown.length : shown.indexOf(place.below);
    if (!isLoaded || index < 0) {
      waiting.push(place);
      return;
    }
    shown.splice(index, 0, place.id);
    const nowPlaced = waiting.filter(({below}) => below === place.id);
    waiting = waiting.filter(({below}) => below !== place.id);
    nowPlaced.forEach(add);
  }

  return {
    /** From bottom to top. */
    shown: shown as readonly string[],
    /** The layers that no map shows: what they go below isn't there. */
    missing: () => waiting.map(({id}) => id),
    add,
    remove(id: string) {
      waiting = waiting.filter(place => place.id !== id);
      if (shown.includes(id)) shown.splice(shown.indexOf(id), 1);
    },
    /** Nothing is placed before the map has its style. */
    load() {
      isLoaded = true;
      waiting.splice(0).forEach(add);
    },
  };
}

export type LayerPile = ReturnType<typeof createLayerPile>;
