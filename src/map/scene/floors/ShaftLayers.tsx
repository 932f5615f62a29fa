import {Layer} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {EXTRUSION_MAX_ZOOM, EXTRUSION_MIN_ZOOM, isShaftBody, isShaftFloorLine} from '../sceneStyle';
import {shaftFloorLinesExtrusionStyle, shaftsExtrusionStyle} from './extrusionStyles';
import {HIGHEST_MISSING_LEVEL, SHAFTS} from './shafts';

type ShaftLayersProps = {selectedLevel: number; isOtherFloorsHidden: boolean};

/** Like the floors above the selected one, shafts above it would veil it and the route on it. */
export function ShaftLayers({selectedLevel, isOtherFloorsHidden}: ShaftLayersProps) {
  const isHidden = isOtherFloorsHidden || selectedLevel < HIGHEST_MISSING_LEVEL;
  return (
    <Source id="shafts" data={SHAFTS}>
      <Layer
        id="shaftsExtrusion"
        type="fill-extrusion"
        filter={isShaftBody}
        minZoom={EXTRUSION_MIN_ZOOM}
        maxZoom={EXTRUSION_MAX_ZOOM}
        style={shaftsExtrusionStyle(isHidden)}
      />
      <Layer
        id="shaftFloorLinesExtrusion"
        type="fill-extrusion"
        filter={isShaftFloorLine}
        minZoom={EXTRUSION_MIN_ZOOM}
        maxZoom={EXTRUSION_MAX_ZOOM}
        style={shaftFloorLinesExtrusionStyle(isHidden)}
      />
    </Source>
  );
}
