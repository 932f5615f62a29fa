import type {Feature} from 'geojson';
import {type PinSlots, withPinOpened} from '../pinSlots';

export type SelectedRoom = {
  /** With its floor, as in "17F Hallway A". */
  name: string;
  category: string;
  accessible: boolean;
};

export type RoomSlots = PinSlots<SelectedRoom>['slots'];

export type RoomSelection = {
  selectedRoom: SelectedRoom | null;
  roomSlots: RoomSlots;
  activeSlot: PinSlots<SelectedRoom>['activeSlot'];
};

export const NO_SELECTION: RoomSelection = {
  selectedRoom: null,
  roomSlots: [null, null],
  activeSlot: 1,
};

/** A feature without a name selects nothing. */
export function withRoomSelected(
  selection: RoomSelection,
  feature: Pick<Feature, 'properties'> | null | undefined,
): RoomSelection {
  const {name, category, accessible} = feature?.properties ?? {};
  if (!name) return withRoomCleared(selection);
  if (name === selection.selectedRoom?.name) return selection;

  const room = {name, category: category ?? 'other', accessible: accessible ?? true};
  const {slots, activeSlot} = withPinOpened(
    {slots: selection.roomSlots, activeSlot: selection.activeSlot},
    room,
    other => other.name === name,
  );
  return {selectedRoom: room, roomSlots: slots, activeSlot};
}

/** The slots keep their rooms: the last pin shrinks back to its icon. */
export function withRoomCleared(selection: RoomSelection): RoomSelection {
  return selection.selectedRoom ? {...selection, selectedRoom: null} : selection;
}
