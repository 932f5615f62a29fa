import type {DotSizeMode, DotStyle, MapMatchingMode} from './dotSettings';

/** What the map's dot layers draw. */
export type PositionDisplay = {
  isHaloShown: boolean;
  isConeShown: boolean;
  isHaloClipped: boolean;
  isSnappedToRoute: boolean;
  isSnappedToCorridor: boolean;
  dotScreenPixels: number;
  /** Null while the dot keeps its size on screen. */
  dotDiameterMetres: number | null;
};

export function positionDisplay(
  dotStyle: DotStyle,
  mapMatchingMode: MapMatchingMode,
  isRouting: boolean,
  dotSize: DotSizeMode,
  dotScreenSize: number,
  dotMapSize: number,
): PositionDisplay {
  const snapping = dotSnapping(mapMatchingMode, isRouting);
  const isHaloShown = dotStyle === 'accuracy';
  return {
    isHaloShown,
    isConeShown: true,
    isHaloClipped: isHaloShown && snapping.isSnappedToCorridor,
    ...snapping,
    dotScreenPixels: dotScreenSize,
    dotDiameterMetres: dotSize === 'map' ? dotMapSize : null,
  };
}

/** The lines that the dot keeps to. */
export const dotSnapping = (mode: MapMatchingMode, isRouting: boolean) => ({
  isSnappedToRoute: isRouting && (mode === 'route' || mode === 'both'),
  isSnappedToCorridor: mode === 'corridor' || mode === 'both',
});
