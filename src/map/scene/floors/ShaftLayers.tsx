import {Layer} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {EXTRUSION_MAX_ZOOM, EXTRUSION_MIN_ZOOM, isShaftBody, isShaftFloorLine} from '../sceneStyle';
import {shaftFloorLinesExtrusionStyle, shaftsExtrusionStyle} from './extrusionStyles';
import {SHAFTS} from './shafts';

export function ShaftLayers({isOtherFloorsHidden}: {isOtherFloorsHidden: boolean}) {
  return (
    <Source id="shafts" data={SHAFTS}>
      <Layer
        id="shaftsExtrusion"
        type="fill-extrusion"
        filter={isShaftBody}
        minZoom={EXTRUSION_MIN_ZOOM}
        maxZoom={EXTRUSION_MAX_ZOOM}
        style={shaftsExtrusionStyle(isOtherFloorsHidden)}
      />
      <Layer
        id="shaftFloorLinesExtrusion"
        type="fill-extrusion"
        filter={isShaftFloorLine}
        minZoom={EXTRUSION_MIN_ZOOM}
        maxZoom={EXTRUSION_MAX_ZOOM}
        style={shaftFloorLinesExtrusionStyle(isOtherFloorsHidden)}
      />
    </Source>
  );
}
