import type {Map as MapLibreMap} from 'maplibre-gl';
import {expect, test} from 'vitest';
import {createBrowserScene} from './browser/browserScene';
import {createLayerAnchors} from './phone/phoneLayerAnchors';

const LAYER_ORDER = Array.from({length: 100}, (_, i) => `${i % 2 ? 'odd' : 'even'}-${i}`);

/** A map's pile of layers, and nothing else of a map. */
function pileOfLayers() {
  const pile: string[] = ['land'];
  const sources = new Set<string>();
  const map = {
    addSource: (id: string) => sources.add(id),
    getSource: (id: string) => (sources.has(id) ? {} : undefined),
    removeSource: (id: string) => sources.delete(id),
    getLayer: (id: string) => (pile.includes(id) ? {} : undefined),
    addLayer: ({id}: {id: string}, below?: string) =>
      pile.splice(below ? pile.indexOf(below) : pile.length, 0, id),
    removeLayer: (id: string) => pile.splice(pile.indexOf(id), 1),
  };
  return {pile, map: map as unknown as MapLibreMap};
}

/** The same disorder at every run. */
function shuffled(ids: readonly string[], seed: number) {
  const keys = new Map(ids.map((id, i) => [id, Math.sin(seed * 97 + i * 13.7) * 1e4]));
  return [...ids].sort((a, b) => (keys.get(a)! % 1) - (keys.get(b)! % 1));
}

test.each([1, 2, 3])('in browsers, layers lie in order however they come and go (%i)', seed => {
  const {pile, map} = pileOfLayers();
  const scene = createBrowserScene(map, LAYER_ORDER);
  const put = (id: string) =>
    scene.putLayer({id, type: 'fill', source: id.length % 2 ? 'odd' : 'even', style: {}});

  scene.addSource('odd', {});
  shuffled(LAYER_ORDER, seed).forEach(put);
  scene.addSource('even', {});
  expect(pile).toEqual(['land', ...LAYER_ORDER]);

  const gone = shuffled(LAYER_ORDER, seed + 10).slice(0, 40);
  for (const id of gone) scene.removeLayer(id);
  scene.removeSource('odd');
  scene.addSource('odd', {});
  shuffled(gone, seed).forEach(put);
  expect(pile).toEqual(['land', ...LAYER_ORDER]);
});

test.each([1, 2, 3])('on phones, layers lie in order however they come and go (%i)', seed => {
  const {pile, map} = pileOfLayers();
  const anchors = createLayerAnchors(LAYER_ORDER);
  const put = (id: string) => anchors.add(id, below => map.addLayer({id} as never, below));

  anchors.handleDrawn();
  shuffled(LAYER_ORDER, seed).forEach(put);
  const gone = shuffled(LAYER_ORDER, seed + 10).slice(0, 40);
  for (const id of gone) {
    anchors.remove(id);
    map.removeLayer(id);
  }
  gone.forEach(put);
  expect(pile).toEqual(['land', ...LAYER_ORDER]);
});
