/*
 * Extrudes all floors of the building at once, each with its own base height, and adds the shafts.
 * floorEmphasis decides how strongly a floor shows, FloorExtrusions splits it into its parts, and
 * Extrusion mounts each part in a full version and, if asked for, a simplified one that take turns
 * by zoom. Choosing another level keeps the floors mounted and changes their styles and which of
 * them answers to taps.
 */
import type {Feature, FeatureCollection} from 'geojson';
import {memo} from 'react';
import {FLOORS, type Floor, SIMPLIFIED_SHAPES_MAX_ZOOM} from '../../../building/floors';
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
import {floorEmphasis} from './floorEmphasis';
import {ShaftLayers} from './ShaftLayers';

export type FloorLayers3DProps = {
  selectedLevel: number;
  /**
   * Brings the opacity of the other floors to 0; they stay mounted.
   */
  isOtherFloorsHidden: boolean;
  areNamesFlat: boolean;
  /** Empty when no room is selected; so is the destination without a route. */
  selectedRoomName: string;
  destinationName: string;
  /** Gets the rooms under a tap on the selected floor, the topmost first. */
  onTapRoomArea: (rooms: Feature[]) => void;
  isSimplifiedWhenZoomedOut?: boolean;
};

/** The whole building at its real heights. */
export const FloorLayers3D = memo(function FloorLayers3D({
  selectedLevel,
  isOtherFloorsHidden,
  areNamesFlat,
  selectedRoomName,
  destinationName,
  onTapRoomArea,
  isSimplifiedWhenZoomedOut = false,
}: FloorLayers3DProps) {
  // Built once and handed to every floor, selected or not; roomsExtrusionStyle gets isSelected
  // beside it.
  const highlight = highlightedRoomFilter(areNamesFlat, selectedRoomName, destinationName);
  return (
    <>
      {FLOORS.map(floor => (
        <FloorExtrusions
          key={floor.level}
          floor={floor}
          {...floorEmphasis(floor.level, selectedLevel, isOtherFloorsHidden)}
          highlight={highlight}
          onTapRoomArea={floor.level === selectedLevel ? onTapRoomArea : undefined}
          isSimplifiedWhenZoomedOut={isSimplifiedWhenZoomedOut}
        />
      ))}
      <ShaftLayers selectedLevel={selectedLevel} isOtherFloorsHidden={isOtherFloorsHidden} />
    </>
  );
});

type FloorExtrusionsProps = {
  floor: Floor;
  isSelected: boolean;
  opacity: number;
  /**
   * Equals opacity on the unselected floors; the selected floor has a separate value for its
   * walls.
   */
  wallOpacity: number;
  highlight: Expression;
  /**
   * Undefined on every floor but the selected one, so that rooms of ghost or hidden floors are
   * never reported as tapped.
   */
  onTapRoomArea: ((rooms: Feature[]) => void) | undefined;
  isSimplifiedWhenZoomedOut: boolean;
};

function FloorExtrusions({
  floor,
  isSelected,
  opacity,
  wallOpacity,
  highlight,
  onTapRoomArea,
  isSimplifiedWhenZoomedOut,
}: FloorExtrusionsProps) {
  const {level, baseHeight} = floor;
  // Undefined leaves each part with its full shapes over the whole range of extrusion zooms.
  const simple = isSimplifiedWhenZoomedOut ? floor.simple : undefined;
  return (
    <>
      <Extrusion
        part="floorBase"
        level={level}
        data={floor.floorBase}
        simpleData={simple?.floorBase}
        style={floorBaseExtrusionStyle(level, baseHeight, isSelected, opacity)}
      />
      <Extrusion
        part="rooms"
        level={level}
        data={floor.data}
        simpleData={simple?.data}
        style={roomsExtrusionStyle(baseHeight, isSelected, opacity, highlight)}
        onPress={onTapRoomArea}
      />
      <Extrusion
        part="stairTreads"
        level={level}
        data={floor.stairTreads}
        simpleData={simple?.stairTreads}
        style={stairTreadsExtrusionStyle(baseHeight, isSelected, opacity)}
      />
      <Extrusion
        part="walls"
        level={level}
        data={floor.walls}
        simpleData={simple?.walls}
        style={wallsExtrusionStyle(baseHeight, isSelected, wallOpacity)}
      />
    </>
  );
}

type ExtrusionProps = {
  /**
   * Forms the ids together with the level, which is needed because all floors are on the map at
   * once: the rooms of level 17 become rooms-17 and roomsExtrusion-17, and roomsSimple-17 and
   * roomsExtrusionSimple-17 for the copy.
   */
  part: 'floorBase' | 'rooms' | 'stairTreads' | 'walls';
  level: number;
  data: FeatureCollection;
  /** Drawn in place of the data while the map is zoomed out. */
  simpleData: FeatureCollection | undefined;
  style: LayerStyle;
  onPress?: (features: Feature[]) => void;
};

function Extrusion({part, level, data, simpleData, style, onPress}: ExtrusionProps) {
  // Stays undefined without a handler. Spreading undefined adds no props, so the source then gets
  // neither a hitbox nor onPress.
  const press = onPress && {
    hitbox: ROOM_TAP_HITBOX,
    onPress: ({features}: {features: Feature[]}) => onPress(features),
  };
  // A part without shapes, such as the walls of a floor that has none, gets no source. Rooms are
  // the exception and keep theirs even when empty.
  const isShown = (shapes: FeatureCollection) => part === 'rooms' || shapes.features.length > 0;
  // The full version starts at the zoom where the simplified one ends; without simplified data it
  // starts at EXTRUSION_MIN_ZOOM and covers the range alone. Both share one style and one handler,
  // so the switch changes nothing but the shapes and their ids.
  return (
    <>
      {simpleData && isShown(simpleData) && (
        <Source id={`${part}Simple-${level}`} data={simpleData} {...press}>
          <Layer
            id={`${part}ExtrusionSimple-${level}`}
            type="fill-extrusion"
            minZoom={EXTRUSION_MIN_ZOOM}
            maxZoom={SIMPLIFIED_SHAPES_MAX_ZOOM}
            style={style}
          />
        </Source>
      )}
      {isShown(data) && (
        <Source id={`${part}-${level}`} data={data} {...press}>
          <Layer
            id={`${part}Extrusion-${level}`}
            type="fill-extrusion"
            minZoom={simpleData ? SIMPLIFIED_SHAPES_MAX_ZOOM : EXTRUSION_MIN_ZOOM}
            maxZoom={EXTRUSION_MAX_ZOOM}
            style={style}
          />
        </Source>
      )}
    </>
  );
}
