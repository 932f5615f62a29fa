import {
  CAMPUS_BOUNDS_NORTHEAST,
  CAMPUS_BOUNDS_SOUTHWEST,
  CAMPUS_MINIMUM_ZOOM_LEVEL,
} from '../../building/geometry';
import {MapView, type MapViewProps} from '../kit/MapView';
import {MAX_ZOOM_LEVEL} from './cameras';
import {CampusMask} from './campus/CampusMask';
import {GROUND_STYLE} from './campus/groundStyle';
import {LAYER_ORDER} from './layerOrder';
import {PoiIconImages} from './rooms/PoiIconImages';
import {POI_BADGE_COLOR, POI_BADGE_GLYPH_COLOR} from './rooms/poiStyle';

type CampusMapProps = Omit<MapViewProps, 'limits' | 'layerOrder' | 'groundStyle'> & {
  /** Metres above ground below which no pinch or tilt takes the camera: the floor in view. */
  lowestCameraHeight?: number;
};

/** What every map of the app starts from: the campus, its limits and the images of its rooms. */
export function CampusMap({lowestCameraHeight, children, ...props}: CampusMapProps) {
  return (
    <MapView
      {...props}
      layerOrder={LAYER_ORDER}
      groundStyle={GROUND_STYLE}
      limits={{
        minZoom: CAMPUS_MINIMUM_ZOOM_LEVEL,
        maxZoom: MAX_ZOOM_LEVEL,
        southWest: CAMPUS_BOUNDS_SOUTHWEST,
        northEast: CAMPUS_BOUNDS_NORTHEAST,
        lowestCameraHeight,
      }}
    >
      <PoiIconImages badgeColor={POI_BADGE_COLOR} iconColor={POI_BADGE_GLYPH_COLOR} />
      <CampusMask />
      {children}
    </MapView>
  );
}
