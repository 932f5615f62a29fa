import {memo} from 'react';
import {FLOORS, type Floor} from '../../../building/floors';
import {type Expression, Layer, type LayerStyle} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {
  EXTRUSION_MAX_ZOOM,
  EXTRUSION_MIN_ZOOM,
  highlightedRoomFilter,
  ROOM_TAP_HITBOX,
} from '../sceneStyle';
import {
  floorBaseExtrusionStyle,
  roomsExtrusionStyle,
  stairTreadsExtrusionStyle,
  wallsExtrusionStyle,
} from './extrusionStyles';
import type {FloorLayers3DProps} from './FloorLayers3D';
import {floorEmphasis} from './floorEmphasis';
import {
  FLOOR_SOURCE_LAYER,
  FLOOR_TILES_3D_SOURCE_ID,
  FLOOR_TILESET_URL,
  floorLevelFilter,
  ROOMS_SOURCE_LAYER,
  STAIR_TREADS_SOURCE_LAYER,
  tappedRoomsOnLevel,
  WALLS_SOURCE_LAYER,
} from './floorTileset';
import {ShaftLayers} from './ShaftLayers';

/** The whole building in 3D, as `FloorLayers3D` draws it, from vector tiles. */
export const FloorTileLayers3D = memo(function FloorTileLayers3D({
  selectedLevel,
  isOtherFloorsHidden,
  areNamesFlat,
  selectedRoomName,
  destinationName,
  onTapRoomArea,
}: FloorLayers3DProps) {
  return (
    <>
      <Source
        id={FLOOR_TILES_3D_SOURCE_ID}
        url={FLOOR_TILESET_URL}
        hitbox={ROOM_TAP_HITBOX}
        onPress={({features}) => onTapRoomArea(tappedRoomsOnLevel(features, selectedLevel))}
      >
        {FLOORS.map(floor => (
          <FloorTileLayers3DFloor
            key={floor.level}
            floor={floor}
            selectedLevel={selectedLevel}
            isOtherFloorsHidden={isOtherFloorsHidden}
            isHighlightedRoom={highlightedRoomFilter(
              areNamesFlat,
              selectedRoomName,
              destinationName,
            )}
          />
        ))}
      </Source>
      <ShaftLayers selectedLevel={selectedLevel} isOtherFloorsHidden={isOtherFloorsHidden} />
    </>
  );
});

type FloorTileLayers3DFloorProps = {
  floor: Floor;
  selectedLevel: number;
  isOtherFloorsHidden: boolean;
  isHighlightedRoom: Expression;
};

export function FloorTileLayers3DFloor({
  floor: {level, baseHeight},
  selectedLevel,
  isOtherFloorsHidden,
  isHighlightedRoom,
}: FloorTileLayers3DFloorProps) {
  const {isSelected, opacity, wallOpacity} = floorEmphasis(
    level,
    selectedLevel,
    isOtherFloorsHidden,
  );
  const extrusion = (part: string, sourceLayer: string, style: LayerStyle) => (
    <Layer
      id={`${part}Extrusion-${level}`}
      type="fill-extrusion"
      sourceLayer={sourceLayer}
      filter={floorLevelFilter(level)}
      minZoom={EXTRUSION_MIN_ZOOM}
      maxZoom={EXTRUSION_MAX_ZOOM}
      style={style}
    />
  );
  return (
    <>
      {extrusion(
        'floorBase',
        FLOOR_SOURCE_LAYER,
        floorBaseExtrusionStyle(level, baseHeight, isSelected, opacity),
      )}
      {extrusion(
        'rooms',
        ROOMS_SOURCE_LAYER,
        roomsExtrusionStyle(baseHeight, isSelected, opacity, isHighlightedRoom),
      )}
      {extrusion(
        'stairTreads',
        STAIR_TREADS_SOURCE_LAYER,
        stairTreadsExtrusionStyle(baseHeight, isSelected, opacity),
      )}
      {extrusion(
        'walls',
        WALLS_SOURCE_LAYER,
        wallsExtrusionStyle(baseHeight, isSelected, wallOpacity),
      )}
    </>
  );
}
