/*
 * Shows the room labels of one floor in 2D. The source stays mounted in 3D, without layers or a
 * tap handler, and ElevatedLabels takes over there under the opposite condition.
 */
import type {Feature, FeatureCollection} from 'geojson';
import {memo} from 'react';
import {Source} from '../../kit/Source';
import {ROOM_TAP_HITBOX} from '../sceneStyle';
import {PoiSymbolLayer} from './PoiSymbolLayer';
import type {RoomSlots} from './roomSelection';

type RoomLabels2DProps = {
  /** Those of the floor on screen. */
  labelPoints: FeatureCollection;
  is3DView: boolean;
  openRoomName: string | null;
  roomSlots: RoomSlots;
  areNamesFlat: boolean;
  /** Empty when no room is selected; so is the destination without a route. */
  selectedRoomName: string;
  destinationName: string;
  onTapRoom: (room: Feature) => void;
};

export const RoomLabels2D = memo(function RoomLabels2D({
  labelPoints,
  is3DView,
  openRoomName,
  roomSlots,
  areNamesFlat,
  selectedRoomName,
  destinationName,
  onTapRoom,
}: RoomLabels2DProps) {
  // A tap reports the first feature that was hit. The layers name no source of their own because
  // they stand inside this one. Their ids grow from "rooms", as in "rooms-labels" and
  // "rooms-slot-first-disc", so another PoiSymbolLayer on the same map needs a different id.
  return (
    <Source
      id="roomLabels"
      data={labelPoints}
      hitbox={ROOM_TAP_HITBOX}
      onPress={is3DView ? undefined : ({features}) => onTapRoom(features[0])}
    >
      {!is3DView && (
        <PoiSymbolLayer
          id="rooms"
          filter="Student"
          openName={openRoomName}
          roomSlots={roomSlots}
          areNamesFlat={areNamesFlat}
          selectedRoomName={selectedRoomName}
          destinationName={destinationName}
        />
      )}
    </Source>
  );
});
