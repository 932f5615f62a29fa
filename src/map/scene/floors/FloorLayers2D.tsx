/*
 * Draws a single floor as flat fills and lines, from the floor base through rooms, seating and
 * stair treads to the walls, followed by the overlays. FloorLayers2D first turns its props into
 * styles and a tap handler; Shapes then mounts each set of shapes, with a simplified copy for low
 * zooms if asked for. The source ids carry no level, so they suit one floor at a time.
 */
import type {Feature} from 'geojson';
import {memo} from 'react';
import {
  type Floor,
  SIMPLIFIED_SHAPES_MAX_ZOOM,
  type SimplifiedLayers,
} from '../../../building/floors';
import type {Route} from '../../../building/routes/routes';
import {Layer, type LayerStyle} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {highlightedRoomFilter, isSeatingPiece, ROOM_TAP_HITBOX} from '../sceneStyle';
import type {Halo} from '../user/userHalo';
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

export type FloorLayers2DProps = {
  activeFloor: Floor;
  areNamesFlat: boolean;
  /** Empty when no room is selected; so is the destination without a route. */
  selectedRoomName: string;
  destinationName: string;
  /** Gets the rooms under a tap, the topmost first. */
  onTapRoomArea: (rooms: Feature[]) => void;
  route: Route | null;
  isRouting: boolean;
  alternativeRoute: Route | null;
  isGraphShown: boolean;
  /**
   * Counts as true when left out.
   */
  isRouteLayerShown?: boolean;
  isEmergencyRoute?: boolean;
  userHalo?: Halo | null;
  /**
   * Without it the full shapes are drawn at every zoom.
   */
  isSimplifiedWhenZoomedOut?: boolean;
};

/** One floor, flat on the base map. */
export const FloorLayers2D = memo(function FloorLayers2D(props: FloorLayers2DProps) {
  // memo compares props by identity, so a parent that passes a fresh onTapRoomArea or userHalo on
  // each render has all these layers rendered again.
  const {activeFloor, areNamesFlat, selectedRoomName, destinationName, onTapRoomArea} = props;
  const highlight = highlightedRoomFilter(areNamesFlat, selectedRoomName, destinationName);
  const roomsFill = roomsFillStyle(highlight);
  const roomsOutline = roomsOutlineStyle(activeFloor.walls.features.length > 0);
  // Undefined has two effects in Shapes: no simplified source is mounted, and the full shapes lose
  // their lower zoom limit.
  const simple = props.isSimplifiedWhenZoomedOut ? activeFloor.simple : undefined;
  const press = {
    hitbox: ROOM_TAP_HITBOX,
    onPress: ({features}: {features: Feature[]}) => onTapRoomArea(features),
  };

  // Seating pieces are part of the floor base data and need a filter, which Shapes does not offer,
  // so they have a source of their own and no simplified copy.
  return (
    <>
      <Shapes
        name="floorBase"
        layer="floorBase"
        floor={activeFloor}
        simple={simple}
        fill={FLOOR_BASE_FILL_STYLE}
      />
      <Shapes
        name="rooms"
        layer="data"
        floor={activeFloor}
        simple={simple}
        fill={roomsFill}
        outline={roomsOutline}
        press={press}
      />
      <Source id="seating" data={activeFloor.floorBase}>
        <Layer id="seatingFill" type="fill" filter={isSeatingPiece} style={SEATING_FILL_STYLE} />
        <Layer
          id="seatingOutline"
          type="line"
          filter={isSeatingPiece}
          style={SEATING_OUTLINE_STYLE}
        />
      </Source>
      <Shapes
        name="stairTreads"
        layer="stairTreads"
        floor={activeFloor}
        simple={simple}
        fill={STAIR_TREADS_FILL_STYLE}
        outline={STAIR_TREADS_OUTLINE_STYLE}
      />
      <Shapes
        name="walls"
        layer="walls"
        floor={activeFloor}
        simple={simple}
        fill={WALLS_FILL_STYLE}
      />
      <FloorOverlays2D {...props} />
    </>
  );
});

type ShapesProps = {
  /**
   * Stem of the source and layer ids: "rooms" gives rooms, roomsFill and roomsOutline, and
   * roomsSimple, roomsFillSimple and roomsOutlineSimple for the copy. It must differ between the
   * Shapes on the map.
   */
  name: string;
  /**
   * Looks up both the floor and its simplified copy, so one key finds the matching pair. The room
   * shapes are under "data".
   */
  layer: keyof SimplifiedLayers;
  floor: Floor;
  /** Drawn in place of the floor's own shapes while the map is zoomed out. */
  simple: SimplifiedLayers | undefined;
  fill: LayerStyle;
  outline?: LayerStyle;
  press?: {
    hitbox: {width: number; height: number};
    onPress: (press: {features: Feature[]}) => void;
  };
};

function Shapes({name, layer, floor, simple, fill, outline, press}: ShapesProps) {
  // The simplified layers end at the zoom where the full ones begin. The limits have to stay
  // equal, or shapes would be missing or drawn twice in between. Both sources take the press
  // handler, so rooms answer to taps on either side of the switch.
  return (
    <>
      {simple && (
        <Source id={`${name}Simple`} data={simple[layer]} {...press}>
          <Layer
            id={`${name}FillSimple`}
            type="fill"
            maxZoom={SIMPLIFIED_SHAPES_MAX_ZOOM}
            style={fill}
          />
          {outline && (
            <Layer
              id={`${name}OutlineSimple`}
              type="line"
              maxZoom={SIMPLIFIED_SHAPES_MAX_ZOOM}
              style={outline}
            />
          )}
        </Source>
      )}
      <Source id={name} data={floor[layer]} {...press}>
        <Layer
          id={`${name}Fill`}
          type="fill"
          minZoom={simple && SIMPLIFIED_SHAPES_MAX_ZOOM}
          style={fill}
        />
        {outline && (
          <Layer
            id={`${name}Outline`}
            type="line"
            minZoom={simple && SIMPLIFIED_SHAPES_MAX_ZOOM}
            style={outline}
          />
        )}
      </Source>
    </>
  );
}
