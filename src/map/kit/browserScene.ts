import type {Feature, FeatureCollection} from 'geojson';
import type {
  FilterSpecification,
  GeoJSONSource,
  LayerSpecification,
  MapGeoJSONFeature,
  Map as MapLibreMap,
  MapMouseEvent,
} from 'maplibre-gl';
import {layerRank} from '../scene/layerOrder';
import {browserStyle, trimmedLinePaint} from './browserStyle';
import type {LayerProps, MapPosition, SourceProps} from './types';

type Data = Feature | FeatureCollection;
type SourceOptions = Pick<SourceProps, 'data' | 'url' | 'tolerance' | 'hasLineMetrics'>;
type PressTaker = Pick<SourceProps, 'hitbox' | 'onPress'>;
type PlacedLayer = LayerProps & {source: string};

const EMPTY: FeatureCollection = {type: 'FeatureCollection', features: []};
const DEFAULT_HITBOX = {width: 44, height: 44};

/**
 * What the app has placed on one MapLibre map. Sources and layers may come in any order; a layer is
 * drawn while its source is there.
 */
export function createBrowserScene(map: MapLibreMap) {
  const layers = new Map<string, PlacedLayer>();
  const shownFractions = new Map<string, number>();
  const pressTakers = new Map<string, PressTaker>();
  let isClosed = false;

  function drawLayer(layer: PlacedLayer) {
    if (!map.getSource(layer.source) || map.getLayer(layer.id)) return;
    map.addLayer(specification(layer, shownFractions.get(layer.source) ?? 1), layerAbove(layer.id));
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
    const fraction = shownFractions.get(after.source) ?? 1;
    const old = specification(before, fraction);
    const next = specification(after, fraction);
    setChanged(old.paint, next.paint, (name, value) => setPaint(after.id, name, value));
    setChanged(old.layout, next.layout, (name, value) =>
      map.setLayoutProperty(after.id, name as never, value as never),
    );
    if (before.filter !== after.filter) map.setFilter(after.id, after.filter as never);
    if (before.minZoom !== after.minZoom || before.maxZoom !== after.maxZoom) {
      map.setLayerZoomRange(after.id, next.minzoom, next.maxzoom);
    }
  }

  function setPaint(id: string, name: string, value: unknown) {
    map.setPaintProperty(id, name as never, value as never);
  }

  return {
    map,

    addSource(id: string, {data = EMPTY, url, tolerance, hasLineMetrics}: SourceOptions) {
      map.addSource(
        id,
        url === undefined
          ? {type: 'geojson', data, tolerance, lineMetrics: hasLineMetrics}
          : {type: 'vector', url},
      );
      for (const layer of layers.values()) if (layer.source === id) drawLayer(layer);
    },

    setData(id: string, data: Data = EMPTY) {
      if (!isClosed) map.getSource<GeoJSONSource>(id)?.setData(data);
    },

    setShownFraction(id: string, fraction: number) {
      if (isClosed || shownFractions.get(id) === fraction) return;
      shownFractions.set(id, fraction);
      for (const layer of layers.values()) {
        if (layer.source !== id || layer.type !== 'line' || !map.getLayer(layer.id)) continue;
        const {paint} = specification(layer, fraction);
        setPaint(layer.id, 'line-gradient', paint['line-gradient']);
      }
    },

    removeSource(id: string) {
      shownFractions.delete(id);
      if (isClosed) return;
      for (const layer of layers.values()) {
        if (layer.source === id && map.getLayer(layer.id)) map.removeLayer(layer.id);
      }
      map.removeSource(id);
    },

    takePresses(id: string, taker: PressTaker) {
      pressTakers.set(id, taker);
      return () => {
        pressTakers.delete(id);
      };
    },

    putLayer(layer: PlacedLayer) {
      const before = layers.get(layer.id);
      layers.set(layer.id, layer);
      if (before && map.getLayer(layer.id)) repaint(before, layer);
      else drawLayer(layer);
    },

    removeLayer(id: string) {
      layers.delete(id);
      if (!isClosed && map.getLayer(id)) map.removeLayer(id);
    },

    /** Hands a press to the topmost source that takes presses; false when there is none. */
    press({point, lngLat}: MapMouseEvent): boolean {
      const hits: MapGeoJSONFeature[] = [];
      for (const [source, {hitbox = DEFAULT_HITBOX}] of pressTakers) {
        const drawn = [...layers.values()].filter(
          layer => layer.source === source && map.getLayer(layer.id),
        );
        const box: [[number, number], [number, number]] = [
          [point.x - hitbox.width / 2, point.y - hitbox.height / 2],
          [point.x + hitbox.width / 2, point.y + hitbox.height / 2],
        ];
        hits.push(...map.queryRenderedFeatures(box, {layers: drawn.map(layer => layer.id)}));
      }
      if (hits.length === 0) return false;

      const topmost = hits.reduce((a, b) =>
        layerRank(b.layer.id) > layerRank(a.layer.id) ? b : a,
      );
      const coordinates: MapPosition = [lngLat.lng, lngLat.lat];
      pressTakers.get(topmost.source)?.onPress?.({
        features: hits.filter(hit => hit.source === topmost.source).map(plainFeature),
        coordinates,
      });
      return true;
    },

    /** The map is gone; components that unmount after it have nothing left to take down. */
    close() {
      isClosed = true;
    },
  };
}

export type BrowserScene = ReturnType<typeof createBrowserScene>;

function specification(layer: PlacedLayer, shownFraction: number) {
  const {paint, layout} = browserStyle(layer.type, layer.style);
  return {
    id: layer.id,
    type: layer.type,
    source: layer.source,
    ...(layer.sourceLayer !== undefined && {'source-layer': layer.sourceLayer}),
    ...(layer.filter && {filter: layer.filter as unknown as FilterSpecification}),
    minzoom: layer.minZoom ?? 0,
    maxzoom: layer.maxZoom ?? 24,
    paint: layer.type === 'line' ? trimmedLinePaint(paint, shownFraction) : paint,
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
