import type {Feature, FeatureCollection} from 'geojson';
import type {
  FilterSpecification,
  GeoJSONSource,
  LayerSpecification,
  LngLat,
  MapGeoJSONFeature,
  Map as MapLibreMap,
  MapMouseEvent,
  Point,
} from 'maplibre-gl';
import {DEFAULT_HITBOX} from '../hitbox';
import type {LayerProps} from '../Layer';
import {layerRanks} from '../layerRanks';
import type {SourceProps} from '../Source';
import {gradientAsColor, gradientStops, shownLines} from './browserLines';
import {browserStyle} from './browserStyle';
import {createDrawingWait} from './drawingWait';

type Data = Feature | FeatureCollection;
type SourceOptions = Pick<SourceProps, 'data' | 'url' | 'tolerance' | 'hasLineMetrics'>;
type PressTaker = Pick<SourceProps, 'hitbox' | 'onPress'>;
type PlacedLayer = LayerProps & {source: string};
/** The lines of a source, of which the map gets what is to be seen. */
type CutLines = {data: Data; shownFraction: number; stops: number[]};

const EMPTY: FeatureCollection = {type: 'FeatureCollection', features: []};

/**
 * What the app has placed on one MapLibre map. Sources and layers may come in any order; a layer is
 * drawn while its source is there.
 */
export function createBrowserScene(map: MapLibreMap, layerOrder: readonly string[]) {
  const layerRank = layerRanks(layerOrder);
  const layers = new Map<string, PlacedLayer>();
  const cutLines = new Map<string, CutLines>();
  const pressTakers = new Map<string, PressTaker>();
  const drawing = createDrawingWait();
  let isClosed = false;

  function drawLayer(layer: PlacedLayer) {
    if (!map.getSource(layer.source) || map.getLayer(layer.id)) return;
    map.addLayer(specification(layer), layerAbove(layer.id));
  }

  function layerAbove(id: string) {
    let lowest: string | undefined;
    for (const other of layers.keys()) {
      const isAbove = layerRank(other) > layerRank(id) && map.getLayer(other);
      if (isAbove && (lowest === undefined || layerRank(other) < layerRank(lowest))) lowest = other;
    }
    return lowest;
  }

  function repaint(before: PlacedLayer, after: PlacedLayer) {
    const old = specification(before);
    const next = specification(after);
    setChanged(old.paint, next.paint, (name, value) => setPaint(after.id, name, value));
    setChanged(old.layout, next.layout, (name, value) =>
      map.setLayoutProperty(after.id, name as never, value as never),
    );
    if (before.filter !== after.filter) map.setFilter(after.id, after.filter as never);
    if (before.minZoom !== after.minZoom || before.maxZoom !== after.maxZoom) {
      map.setLayerZoomRange(after.id, next.minzoom, next.maxzoom);
    }
  }

  function recut(id: string, changes: Partial<CutLines>) {
    const lines = cutLines.get(id);
    if (!lines) return;
    Object.assign(lines, changes);
    const {data, shownFraction, stops} = lines;
    if (!isClosed) {
      map.getSource<GeoJSONSource>(id)?.setData(shownLines(data, shownFraction, stops));
    }
  }

  function setPaint(id: string, name: string, value: unknown) {
    map.setPaintProperty(id, name as never, value as never);
  }

  function pressAt({x, y}: Point, {lng, lat}: LngLat, onMissed: () => void) {
    const hits: MapGeoJSONFeature[] = [];
    for (const [source, {hitbox = DEFAULT_HITBOX}] of pressTakers) {
      const drawn = [...layers.values()].filter(
        layer => layer.source === source && map.getLayer(layer.id),
      );
      const box: [[number, number], [number, number]] = [
        [x - hitbox.width / 2, y - hitbox.height / 2],
        [x + hitbox.width / 2, y + hitbox.height / 2],
      ];
      hits.push(...map.queryRenderedFeatures(box, {layers: drawn.map(layer => layer.id)}));
    }
    if (hits.length === 0) return onMissed();

    const topmost = hits.reduce((a, b) => (layerRank(b.layer.id) > layerRank(a.layer.id) ? b : a));
    pressTakers.get(topmost.source)?.onPress?.({
      features: hits.filter(hit => hit.source === topmost.source).map(plainFeature),
      coordinates: [lng, lat],
    });
  }

  return {
    map,

    addSource(id: string, {data = EMPTY, url, tolerance, hasLineMetrics}: SourceOptions) {
      map.addSource(
        id,
        url === undefined
          ? {type: 'geojson', data: hasLineMetrics ? EMPTY : data, tolerance}
          : {type: 'vector', url},
      );
      const drawn = [...layers.values()].filter(layer => layer.source === id);
      if (hasLineMetrics) {
        // The layers of a source colour the same stretches, each in its own way.
        const stops = drawn.map(stopsOf).find(found => found.length > 0) ?? [];
        cutLines.set(id, {data, shownFraction: 1, stops});
        recut(id, {});
      }
      drawn.forEach(drawLayer);
    },

    setData(id: string, data: Data = EMPTY) {
      if (pressTakers.has(id)) drawing.begin();
      if (cutLines.has(id)) recut(id, {data});
      else if (!isClosed) map.getSource<GeoJSONSource>(id)?.setData(data);
    },

    setShownFraction(id: string, shownFraction: number) {
      if (cutLines.get(id)?.shownFraction !== shownFraction) recut(id, {shownFraction});
    },

    removeSource(id: string) {
      cutLines.delete(id);
      if (isClosed) return;
      for (const layer of layers.values()) {
        if (layer.source === id && map.getLayer(layer.id)) map.removeLayer(layer.id);
      }
      map.removeSource(id);
    },

    takePresses(id: string, taker: PressTaker) {
      pressTakers.set(id, taker);
      drawing.begin();
      return () => {
        pressTakers.delete(id);
        // A press meant for the flat map must not pick a room of the 3D view that replaces it.
        drawing.forget();
      };
    },

    putLayer(layer: PlacedLayer) {
      const before = layers.get(layer.id);
      layers.set(layer.id, layer);
      if (before && map.getLayer(layer.id)) repaint(before, layer);
      else drawLayer(layer);
      const stops = stopsOf(layer);
      const lines = cutLines.get(layer.source);
      if (stops.length > 0 && lines && String(stops) !== String(lines.stops)) {
        recut(layer.source, {stops});
      }
    },

    removeLayer(id: string) {
      layers.delete(id);
      if (!isClosed && map.getLayer(id)) map.removeLayer(id);
    },

    /** Everything that was placed or changed is on the map. */
    handleDrawn: drawing.end,

    /**
     * Hands a press to the topmost source that takes presses, else to `onMissed`. Right after a
     * change, as of the floor, it means what the map is about to show.
     */
    press({point, lngLat}: MapMouseEvent, onMissed: () => void) {
      // The camera may move on while the press waits.
      const pressLater = () => pressAt(map.project(lngLat), lngLat, onMissed);
      if (!drawing.holdBack(pressLater)) pressAt(point, lngLat, onMissed);
    },

    /** The map is gone; components that unmount after it have nothing left to take down. */
    close() {
      isClosed = true;
      drawing.cancel();
    },
  };
}

export type BrowserScene = ReturnType<typeof createBrowserScene>;

const stopsOf = ({style}: PlacedLayer) => gradientStops(style);

function specification(layer: PlacedLayer) {
  const {paint, layout} = browserStyle(layer.type, layer.style);
  return {
    id: layer.id,
    type: layer.type,
    source: layer.source,
    ...(layer.sourceLayer !== undefined && {'source-layer': layer.sourceLayer}),
    ...(layer.filter && {filter: layer.filter as unknown as FilterSpecification}),
    minzoom: layer.minZoom ?? 0,
    maxzoom: layer.maxZoom ?? 24,
    paint: gradientAsColor(paint),
    layout,
  } as LayerSpecification & {
    minzoom: number;
    maxzoom: number;
    paint: Record<string, unknown>;
    layout: Record<string, unknown>;
  };
}

function setChanged(
  before: Record<string, unknown>,
  after: Record<string, unknown>,
  set: (name: string, value: unknown) => void,
) {
  for (const name of new Set([...Object.keys(before), ...Object.keys(after)])) {
    if (before[name] !== after[name]) set(name, after[name]);
  }
}

function plainFeature({geometry, properties}: MapGeoJSONFeature): Feature {
  return {type: 'Feature', geometry, properties};
}
