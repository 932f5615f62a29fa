/*
 * Draws the assembly area as a translucent fill with a solid outline, both in the colour of the
 * fire exit badges, so that the two change together.
 */
import {ASSEMBLY_AREA} from '../../../building/routes/outdoorPaths';
import {Layer, type LayerStyle} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {FIRE_EXIT_BADGE_COLOR} from '../rooms/poiStyle';

export const ASSEMBLY_AREA_FILL_STYLE: LayerStyle = {
  'fill-color': FIRE_EXIT_BADGE_COLOR,
  'fill-opacity': 0.3,
};
export const ASSEMBLY_AREA_OUTLINE_STYLE: LayerStyle = {
  'line-color': FIRE_EXIT_BADGE_COLOR,
  'line-width': 2.5,
};

/** The field where people gather after an evacuation. */
export function AssemblyAreaLayer({isVisible}: {isVisible: boolean}) {
  // Hidden means not mounted: the source goes along with its layers, unlike the campus dim, which
  // stays and switches its visibility.
  if (!isVisible) return null;
  return (
    <Source id="assemblyArea" data={ASSEMBLY_AREA}>
      <Layer id="assemblyAreaFill" type="fill" style={ASSEMBLY_AREA_FILL_STYLE} />
      <Layer id="assemblyAreaOutline" type="line" style={ASSEMBLY_AREA_OUTLINE_STYLE} />
    </Source>
  );
}
