import {memo} from 'react';
import {type Expression, Layer, type LayerStyle} from '../../kit/Layer';
import {FLAT_NAMES_FILTER, FLAT_PINNED_FILTER} from './poiStyle';
import {
  besideIconLabelStyle,
  centredLabelStyle,
  flatLabelStyle,
  hasClosedIcon,
  ICON_STYLE,
  PIN_SPACE_STYLE,
  type PoiFilter,
  pinnedFilter,
} from './poiSymbolStyles';
import {RoomPinSlot} from './RoomPinSlot';
import type {RoomSlots, SelectedRoom} from './roomSelection';

type PoiSymbolLayerProps = {
  /** Starts the id of every layer. */
  id: string;
  filter: PoiFilter;
  /** The room whose pin is open. */
  openName: string | null;
  roomSlots: RoomSlots;
  areNamesFlat?: boolean;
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
  sourceID,
}: PoiSymbolLayerProps) {
  const isPinned = pinnedFilter(filter);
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
      {symbols('labels', ['all', !areNamesFlat, isPinned], besideIconLabelStyle(filter, openName))}
      {symbols(
        'labels-centred',
        ['all', !areNamesFlat, ['!', isPinned]],
        centredLabelStyle(filter, openName),
      )}
      {symbols('labels-flat', ['all', areNamesFlat, FLAT_NAMES_FILTER], flatLabelStyle(openName))}
      {symbols('icons', ['all', isPinned, ['any', !areNamesFlat, FLAT_PINNED_FILTER]], ICON_STYLE)}
      {symbols('pin-space', ['==', ['get', 'name'], openName ?? ''], PIN_SPACE_STYLE)}
      {pinSlot('first', roomSlots[0])}
      {pinSlot('second', roomSlots[1])}
    </>
  );
});
