/*
 * Draws the room labels of the 3D view from one collection of points, handed to three sources:
 * names, icons and pins. The level goes into the layers' filters and styles, so changing floors
 * leaves the data as it is. In 2D the sources stay mounted, but their layers and the tap handler
 * are gone. Names and icons share that handler, while the source of the pins has none.
 */
import type {Feature, FeatureCollection} from 'geojson';
import {memo} from 'react';
import {Layer} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {ROOM_TAP_HITBOX} from '../sceneStyle';
import {ElevatedPinSlots} from './ElevatedPinSlots';
import {FLAT_NAME_TEXT} from './poiStyle';
import {hiddenNames, isNamed} from './poiSymbolStyles';
import {
  ELEVATED_ICON_STYLE,
  ELEVATED_NAME_STYLE,
  elevatedFlatNameStyle,
  RAISED_NAME_STYLE,
  raisedChosenNameStyle,
  raisedDetail,
  raisedIconFilter,
  raisedNameFilter,
} from './raisedLabelStyles';
import type {RoomSlots} from './roomSelection';
import {useNameView} from './useNameView';

type ElevatedLabelsProps = {
  allFloorLabelPoints: FeatureCollection;
  is3DView: boolean;
  isRouting: boolean;
  selectedLevel: number;
  areNamesFlat: boolean;
  /** Empty when no room is selected; so is the destination without a route. */
  selectedRoomName: string;
  destinationName: string;
  openRoomName: string | null;
  roomSlots: RoomSlots;
  onTapRoom: (room: Feature) => void;
};

/** Names, icons and pins that float above the rooms of the shown floor in 3D. */
export const ElevatedLabels = memo(function ElevatedLabels({
  allFloorLabelPoints,
  is3DView,
  isRouting,
  selectedLevel,
  areNamesFlat,
  selectedRoomName,
  destinationName,
  openRoomName,
  roomSlots,
  onTapRoom,
}: ElevatedLabelsProps) {
  // Hidden among the general names and drawn by a layer of their own, whose filter asks for no
  // fitting zoom. In the general style hiddenNames is spread after the base styles, so its values
  // win where both set the same property.
  const chosenNames = [selectedRoomName, destinationName];
  const {nameText, iconImage} = raisedDetail({
    level: selectedLevel,
    isRouting,
    chosenNames,
  });
  const {zoomLevel, flatNameRotation} = useNameView();
  // Shared by names and icons, so that a tap on either opens the room. Where several features lie
  // under the finger, the first one counts. In 2D the handler is undefined and RoomLabels2D
  // answers taps instead.
  const press = {
    hitbox: ROOM_TAP_HITBOX,
    onPress: is3DView ? ({features}: {features: Feature[]}) => onTapRoom(features[0]) : undefined,
  };
  // Flat names take the room number and fall back to the label: a point with room_no 1708 reads
  // "1708", one without it shows its full label.
  return (
    <>
      <Source id="allFloorLabels" data={allFloorLabelPoints} {...press}>
        {is3DView && (
          <Layer
            id="elevatedLabelSymbols"
            type="symbol"
            filter={raisedNameFilter(selectedLevel, areNamesFlat, zoomLevel)}
            style={{
              ...ELEVATED_NAME_STYLE,
              ...(areNamesFlat ? elevatedFlatNameStyle(flatNameRotation) : RAISED_NAME_STYLE),
              ...hiddenNames(chosenNames),
              'text-field': areNamesFlat ? FLAT_NAME_TEXT : nameText,
            }}
          />
        )}
        {is3DView && (
          <Layer
            id="elevatedChosenNames"
            type="symbol"
            filter={['all', ['==', ['get', 'level'], selectedLevel], isNamed(chosenNames)]}
            style={raisedChosenNameStyle(areNamesFlat, openRoomName)}
          />
        )}
      </Source>
      <Source id="allFloorIcons" data={allFloorLabelPoints} {...press}>
        {is3DView && (
          <Layer
            id="elevatedIconSymbols"
            type="symbol"
            filter={raisedIconFilter(selectedLevel, areNamesFlat)}
            style={{...ELEVATED_ICON_STYLE, 'icon-image': iconImage}}
          />
        )}
      </Source>
      <Source id="allFloorPins" data={allFloorLabelPoints}>
        {is3DView && (
          <ElevatedPinSlots roomSlots={roomSlots} openName={openRoomName} level={selectedLevel} />
        )}
      </Source>
    </>
  );
});
