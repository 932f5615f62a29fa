import {CAMPUS_MASK, CAMPUS_MASK_STYLE} from '../../../building/geometry';
import {Layer, type LayerStyle} from '../../kit/Layer';
import {Source} from '../../kit/Source';

const STYLE: LayerStyle = {
  'fill-color': CAMPUS_MASK_STYLE.fillColor,
  'fill-opacity': CAMPUS_MASK_STYLE.fillOpacity,
};

/** Hides the world outside the campus: no map tiles are kept for it. */
export function CampusMask() {
  return (
    <Source id="campusMask" data={CAMPUS_MASK}>
      <Layer id="campusMaskFill" type="fill" style={STYLE} />
    </Source>
  );
}
