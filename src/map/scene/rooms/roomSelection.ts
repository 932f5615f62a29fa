import type {Feature} from 'geojson';

export type SelectedRoom = {
  /** With its floor, as in "17F Hallway A". */
  name: string;
  category: string;
  accessible: boolean;
};

/** Two places on the map take turns, so that one room's pin shrinks while the next one's grows. */
export type RoomSlots = readonly [SelectedRoom | null, SelectedRoom | null];

export type RoomSelection = {
  selectedRoom: SelectedRoom | null;
  roomSlots: RoomSlots;
  /** The slot that got the latest selection. */
  activeSlot: 0 | 1;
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
  const {roomSlots, activeSlot} = selection;
  const kept = roomSlots[activeSlot]?.name === name ? null : roomSlots[activeSlot];
  return activeSlot === 1
    ? {selectedRoom: room, roomSlots: [room, kept], activeSlot: 0}
    : {selectedRoom: room, roomSlots: [kept, room], activeSlot: 1};
}

/** The slots keep their rooms: the last pin shrinks back to its icon. */
export function withRoomCleared(selection: RoomSelection): RoomSelection {
  return selection.selectedRoom ? {...selection, selectedRoom: null} : selection;
}
