/*
 * Draws two symbol layers for raised pins, one for each slot, so that a closing pin can still
 * shrink while another grows.
 */
import {useShouldReduceMotion} from '../../../base/preferences';
import {Layer} from '../../kit/Layer';
import {POI_PIN_RESIZE_DURATION} from './poiStyle';
import {raisedPinStyle} from './raisedLabelStyles';
import type {RoomSlots, SelectedRoom} from './roomSelection';

type ElevatedPinSlotsProps = {
  roomSlots: RoomSlots;
  openName: string | null;
  level: number;
  sourceID?: string;
};

/** The open room's pin in 3D, and the one that is closing. */
export function ElevatedPinSlots({roomSlots, openName, level, sourceID}: ElevatedPinSlotsProps) {
  const duration = useShouldReduceMotion() ? 0 : POI_PIN_RESIZE_DURATION;
  // The level is part of the filter because the points around it may cover several floors. An
  // empty slot looks for an empty name and keeps its layer under the same id.
  const slot = (id: string, room: SelectedRoom | null) => (
    <Layer
      id={id}
      type="symbol"
      source={sourceID}
      filter={['all', ['==', ['get', 'name'], room?.name ?? ''], ['==', ['get', 'level'], level]]}
      style={raisedPinStyle(room !== null && room.name === openName, duration)}
    />
  );
  return (
    <>
      {slot('elevatedPinSlotFirst', roomSlots[0])}
      {slot('elevatedPinSlotSecond', roomSlots[1])}
    </>
  );
}
