import type {Feature} from 'geojson';
import {useCallback, useState} from 'react';
import {NO_SELECTION, withRoomCleared, withRoomSelected} from './roomSelection';

/** The selected room of one map screen. */
export function useRoomSelection() {
  const [{selectedRoom, roomSlots}, setSelection] = useState(NO_SELECTION);
  const selectRoom = useCallback(
    (feature?: Pick<Feature, 'properties'> | null) =>
      setSelection(selection => withRoomSelected(selection, feature)),
    [],
  );
  const clearRoom = useCallback(() => setSelection(withRoomCleared), []);
  return {selectedRoom, roomSlots, selectRoom, clearRoom};
}
