import type {Feature, FeatureCollection, LineString} from 'geojson';
import {type Position, pathLengthMetres} from '../../../building/geometry';
import {partOfLine} from '../../kit/lineParts';
import type {SourceHandle} from '../../kit/Source';
import {pixelsForMetres} from '../groundResolution';

/** Pixels on screen. */
const DASH_LENGTH = 7.5;
const GAP_LENGTH = 9.9;

/**
 * The dashes of a line up to a share of its length, as they look at a zoom. Each knows how far along
 * the line it starts. The map libraries stretch the dashes that they draw themselves.
 */
export function dashesAlong(
  path: Position[],
  shownFraction: number,
  zoomLevel: number,
): FeatureCollection<LineString, {progress: number}> {
  const total = pixelsForMetres(pathLengthMetres(path), zoomLevel);
  const shown = total * shownFraction;
  const features: Feature<LineString, {progress: number}>[] = [];
  for (let start = 0; start < shown; start += DASH_LENGTH + GAP_LENGTH) {
    const end = Math.min(start + DASH_LENGTH, shown);
    const geometry = partOfLine(path, start / total, end / total);
    if (geometry) features.push({type: 'Feature', properties: {progress: start / total}, geometry});
  }
  return {type: 'FeatureCollection', features};
}

/** Stands before a source and hands it the dashes of the lines that it is given. */
export function createDashedSource(source: () => SourceHandle | null) {
  let paths: Position[][] = [];
  let shownFraction = 1;
  let zoomLevel = 0;
  const draw = () =>
    source()?.setData({
      type: 'FeatureCollection',
      features: paths.flatMap(path => dashesAlong(path, shownFraction, zoomLevel).features),
    });
  return {
    setData(data: FeatureCollection<LineString>) {
      paths = data.features.map(({geometry}) => geometry.coordinates as Position[]);
      draw();
    },
    setShownFraction(fraction: number) {
      shownFraction = fraction;
      draw();
    },
    setZoom(zoom: number) {
      zoomLevel = zoom;
      draw();
    },
  };
}
