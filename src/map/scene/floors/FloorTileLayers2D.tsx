import {memo} from 'react';
import {Layer} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {highlightedRoomFilter, ROOM_TAP_HITBOX} from '../sceneStyle';
import type {FloorLayers2DProps} from './FloorLayers2D';
import {FloorOverlays2D} from './FloorOverlays2D';
import {
  FLOOR_BASE_FILL_STYLE,
  roomsFillStyle,
  roomsOutlineStyle,
  SEATING_FILL_STYLE,
  SEATING_OUTLINE_STYLE,
  STAIR_TREADS_FILL_STYLE,
  STAIR_TREADS_OUTLINE_STYLE,
  WALLS_FILL_STYLE,
} from './floorStyles2D';
import {
  FLOOR_SOURCE_LAYER,
  FLOOR_TILES_2D_SOURCE_ID,
  FLOOR_TILESET_URL,
  floorLevelFilter,
  ROOMS_SOURCE_LAYER,
  STAIR_TREADS_SOURCE_LAYER,
  seatingLevelFilter,
  tappedRoomsOnLevel,
  WALLS_SOURCE_LAYER,
} from './floorTileset';

/** One floor in 2D, as `FloorLayers2D` draws it, from vector tiles. */
export const FloorTileLayers2D = memo(function FloorTileLayers2D(props: FloorLayers2DProps) {
  const {activeFloor, areNamesFlat, selectedRoomName, destinationName, onTapRoomArea} = props;
  const {level} = activeFloor;
  const highlight = highlightedRoomFilter(areNamesFlat, selectedRoomName, destinationName);
  const onFloor = {filter: floorLevelFilter(level)};
  const seating = {sourceLayer: FLOOR_SOURCE_LAYER, filter: seatingLevelFilter(level)};
  const rooms = {sourceLayer: ROOMS_SOURCE_LAYER, ...onFloor};
  const treads = {sourceLayer: STAIR_TREADS_SOURCE_LAYER, ...onFloor};
  return (
    <>
      <Source
        id={FLOOR_TILES_2D_SOURCE_ID}
        url={FLOOR_TILESET_URL}
        hitbox={ROOM_TAP_HITBOX}
        onPress={({features}) => onTapRoomArea(tappedRoomsOnLevel(features, level))}
      >
        <Layer
          id="floorBaseFill"
          type="fill"
          sourceLayer={FLOOR_SOURCE_LAYER}
          {...onFloor}
          style={FLOOR_BASE_FILL_STYLE}
        />
        <Layer id="roomsFill" type="fill" {...rooms} style={roomsFillStyle(highlight)} />
        <Layer
          id="roomsOutline"
          type="line"
          {...rooms}
          style={roomsOutlineStyle(activeFloor.walls.features.length > 0)}
        />
        <Layer id="seatingFill" type="fill" {...seating} style={SEATING_FILL_STYLE} />
        <Layer id="seatingOutline" type="line" {...seating} style={SEATING_OUTLINE_STYLE} />
        <Layer id="stairTreadsFill" type="fill" {...treads} style={STAIR_TREADS_FILL_STYLE} />
        <Layer id="stairTreadsOutline" type="line" {...treads} style={STAIR_TREADS_OUTLINE_STYLE} />
        <Layer
          id="wallsFill"
          type="fill"
          sourceLayer={WALLS_SOURCE_LAYER}
          {...onFloor}
          style={WALLS_FILL_STYLE}
        />
      </Source>
      <FloorOverlays2D {...props} />
    </>
  );
});
