/*
 * Draws the circle of uncertainty around the user, as a flat fill with an outline or as a thin
 * extruded disc. Both forms take a halo that is already computed and hand it to a source; the
 * reference lets an owner reach that source while the position moves. For a position at rest, the
 * hook computes the halo and keeps it until an input changes.
 */
import {type Ref, useMemo} from 'react';
import type {Position} from '../../../building/geometry';
import {Layer, type LayerStyle} from '../../kit/Layer';
import {Source, type SourceHandle} from '../../kit/Source';
import {EXTRUSION_MAX_ZOOM, EXTRUSION_MIN_ZOOM} from '../sceneStyle';
import {USER_DOT_COLOR} from './userDotTokens';
import {type Halo, userHalo} from './userHalo';

/** Every point of the halo is drawn: simplified, its circle would show corners. */
const HALO_SOURCE_TOLERANCE = 0;
const HALO_3D_COLOR = '#DAEDFF';
const HALO_3D_THICKNESS = 0.05;

/**
 * Fill and outline share the dot's colour and differ in opacity, which keeps the edge readable
 * over the faint area.
 */
export const HALO_FILL_STYLE: LayerStyle = {'fill-color': USER_DOT_COLOR, 'fill-opacity': 0.15};
export const HALO_OUTLINE_STYLE: LayerStyle = {
  'line-color': USER_DOT_COLOR,
  'line-opacity': 0.4,
  'line-width': 1,
};

/**
 * The given height is the top of the disc, and its thickness goes downwards: 0.4 gives a body from
 * 0.35 to 0.4.
 */
export const halo3DStyle = (heightAboveGround: number): LayerStyle => ({
  'fill-extrusion-color': HALO_3D_COLOR,
  'fill-extrusion-base': heightAboveGround - HALO_3D_THICKNESS,
  'fill-extrusion-height': heightAboveGround,
});

type HaloProps = {
  /** For a halo that moves. */
  ref?: Ref<SourceHandle>;
  halo: Halo;
};

export function UserAccuracyHalo2D({ref, halo}: HaloProps) {
  return (
    <Source ref={ref} id="userHalo" data={halo} tolerance={HALO_SOURCE_TOLERANCE}>
      <Layer id="userHaloFill" type="fill" style={HALO_FILL_STYLE} />
      <Layer id="userHaloOutline" type="line" style={HALO_OUTLINE_STYLE} />
    </Source>
  );
}

/** A thin disc, level with the raised dot. */
export function UserAccuracyHalo3D({
  ref,
  halo,
  heightAboveGround,
}: HaloProps & {heightAboveGround: number}) {
  // Has another source id than the flat halo, so the two do not compete for one name.
  return (
    <Source ref={ref} id="userHalo3D" data={halo} tolerance={HALO_SOURCE_TOLERANCE}>
      <Layer
        id="userHaloExtrusion"
        type="fill-extrusion"
        minZoom={EXTRUSION_MIN_ZOOM}
        maxZoom={EXTRUSION_MAX_ZOOM}
        style={halo3DStyle(heightAboveGround)}
      />
    </Source>
  );
}

/** The halo of a position that rests; null while none is shown. */
export function useUserHalo(
  isHaloShown: boolean,
  isHaloClipped: boolean,
  position: Position,
  level: number,
  accuracyMetres: number | null,
): Halo | null {
  // Taken apart into numbers because the memo compares by identity: a new array with the same
  // coordinates would otherwise compute the halo again.
  const [longitude, latitude] = position;
  return useMemo(
    () =>
      isHaloShown ? userHalo(isHaloClipped, [longitude, latitude], level, accuracyMetres) : null,
    [isHaloShown, isHaloClipped, longitude, latitude, level, accuracyMetres],
  );
}
