/*
 * Reduces radio map fingerprints to one signal level per spot, then turns those spots into GeoJSON
 * points that carry the level as `strongestRssi`.
 */
import type {FeatureCollection, Point} from 'geojson';
import type {Position} from '../../building/geometry';
import type {Fingerprint} from '../../positioning/radio-map/fingerprint';

/** A spot of a published radio map, with the highest mean level heard there. */
export type PublishedSpot = {coordinates: Position; strongestRssi: number};

/**
 * Fingerprints without vectors go first, because `Math.max` of nothing is -Infinity. Levels are
 * negative, so means of -71 and -58 give -58.
 */
export const publishedSpots = (fingerprints: Fingerprint[]): PublishedSpot[] =>
  fingerprints
    .filter(({vectors}) => vectors.length > 0)
    .map(({at, vectors}) => ({
      coordinates: at,
      strongestRssi: Math.max(...vectors.map(({meanRssi}) => meanRssi)),
    }));

export const publishedSpotFeatures = (spots: PublishedSpot[]): FeatureCollection<Point> => ({
  type: 'FeatureCollection',
  features: spots.map(({coordinates, strongestRssi}) => ({
    type: 'Feature',
    properties: {strongestRssi},
    geometry: {type: 'Point', coordinates},
  })),
});
