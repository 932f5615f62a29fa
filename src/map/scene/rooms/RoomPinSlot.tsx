/*
 * Draws one pin from three layers over the same room: a circle, a small glyph and a large glyph.
 * All three get the same look, so that they change state together and with one duration.
 */
import {useShouldReduceMotion} from '../../../base/preferences';
import {type Expression, Layer} from '../../kit/Layer';
import {POI_PIN_RESIZE_DURATION} from './poiStyle';
import {pinDiscStyle, pinLargeGlyphStyle, pinSmallGlyphStyle} from './poiSymbolStyles';
import type {SelectedRoom} from './roomSelection';

type RoomPinSlotProps = {
  id: string;
  sourceID?: string;
  room: SelectedRoom | null;
  isOpen: boolean;
  hasIcon: boolean;
};

/** One room's pin: a badge that grows when it opens. */
export function RoomPinSlot({id, sourceID, room, isOpen, hasIcon}: RoomPinSlotProps) {
  const duration = useShouldReduceMotion() ? 0 : POI_PIN_RESIZE_DURATION;
  const look = {isOpen, hasIcon, duration};
  // The name alone decides, without a level, so the source should hold the points of a single
  // floor. An empty slot looks for an empty name.
  const isRoom: Expression = ['==', ['get', 'name'], room?.name ?? ''];
  return (
    <>
      <Layer
        id={`${id}-disc`}
        type="circle"
        source={sourceID}
        filter={isRoom}
        style={pinDiscStyle(look)}
      />
      <Layer
        id={`${id}-glyph`}
        type="symbol"
        source={sourceID}
        filter={isRoom}
        style={pinSmallGlyphStyle(look)}
      />
      <Layer
        id={`${id}-pin`}
        type="symbol"
        source={sourceID}
        filter={isRoom}
        style={pinLargeGlyphStyle(look)}
      />
    </>
  );
}
