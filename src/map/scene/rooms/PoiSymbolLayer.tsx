/*
 * Puts together the layers for one source of room points: names in three arrangements, icons,
 * chosen names, the space of the open pin and two pin slots. The filters for names beside icons,
 * centred names and flat names exclude one another, so a room falls under one of them at most.
 * Rooms that are chosen or open are passed to those three styles separately, since other layers
 * take care of them.
 */
import {memo} from 'react';
import {type Expression, Layer, type LayerStyle} from '../../kit/Layer';
import {FLAT_NAMES_FILTER, FLAT_PINNED_FILTER, fittingNamesFilter} from './poiStyle';
import {
  besideIconLabelStyle,
  centredLabelStyle,
  chosenNameStyle,
  flatLabelStyle,
  hasClosedIcon,
  ICON_STYLE,
  isNamed,
  PIN_SPACE_STYLE,
  type PoiFilter,
  pinnedFilter,
} from './poiSymbolStyles';
import {RoomPinSlot} from './RoomPinSlot';
import type {RoomSlots, SelectedRoom} from './roomSelection';
import {useNameView} from './useNameView';

type PoiSymbolLayerProps = {
  /** Starts the id of every layer. */
  id: string;
  filter: PoiFilter;
  /** The room whose pin is open. */
  openName: string | null;
  roomSlots: RoomSlots;
  areNamesFlat?: boolean;
  /** These rooms' names show in any case. */
  selectedRoomName?: string;
  destinationName?: string;
  /** Needed only outside the source. */
  sourceID?: string;
};

/** Names, icons and pins of one source of room label points. */
export const PoiSymbolLayer = memo(function PoiSymbolLayer({
  id,
  filter,
  openName,
  roomSlots,
  areNamesFlat = false,
  selectedRoomName = '',
  destinationName = '',
  sourceID,
}: PoiSymbolLayerProps) {
  const isPinned = pinnedFilter(filter);
  // The plain boolean becomes part of the expression. With upright names the inner condition is
  // true for all pinned rooms; with flat names it leaves fire exits, washrooms and the
  // lost-and-found, so a pinned office then loses its icon.
  const hasIcon: Expression = ['all', isPinned, ['any', !areNamesFlat, FLAT_PINNED_FILTER]];
  const {zoomLevel, flatNameRotation} = useNameView();
  // A point without a name zoom counts as 0 and passes. The layer of chosen names leaves this
  // filter out, so those names show at zooms where they do not fit.
  const isFitting = fittingNamesFilter(areNamesFlat, zoomLevel);
  const chosenNames = [selectedRoomName, destinationName];
  // A room that is both selected and open is also kept out of the layer of chosen names, which
  // excludes the open name. An empty string stands for no open room.
  const shownElsewhere = [...chosenNames, openName ?? ''];
  const symbols = (part: string, shownRooms: Expression, style: LayerStyle) => (
    <Layer id={`${id}-${part}`} type="symbol" source={sourceID} filter={shownRooms} style={style} />
  );
  const pinSlot = (name: string, room: SelectedRoom | null) => (
    <RoomPinSlot
      id={`${id}-slot-${name}`}
      sourceID={sourceID}
      room={room}
      isOpen={room !== null && room.name === openName}
      hasIcon={hasClosedIcon(room, filter, areNamesFlat)}
    />
  );
  return (
    <>
      {symbols(
        'labels',
        ['all', !areNamesFlat, isPinned, isFitting],
        besideIconLabelStyle(filter, shownElsewhere),
      )}
      {symbols(
        'labels-centred',
        ['all', !areNamesFlat, ['!', isPinned], isFitting],
        centredLabelStyle(filter, shownElsewhere),
      )}
      {symbols(
        'labels-flat',
        ['all', areNamesFlat, FLAT_NAMES_FILTER, isFitting],
        flatLabelStyle(shownElsewhere, flatNameRotation),
      )}
      {symbols('icons', hasIcon, ICON_STYLE)}
      {symbols(
        'labels-chosen',
        ['all', isNamed(chosenNames), ['!=', ['get', 'name'], openName ?? '']],
        chosenNameStyle(areNamesFlat, hasIcon),
      )}
      {symbols('pin-space', ['==', ['get', 'name'], openName ?? ''], PIN_SPACE_STYLE)}
      {pinSlot('first', roomSlots[0])}
      {pinSlot('second', roomSlots[1])}
    </>
  );
});
