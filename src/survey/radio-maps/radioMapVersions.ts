import {useMemo, useState} from 'react';
import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';
import {NO_CONNECTION} from '../../base/apiRequest';
import {findSessionToken} from '../../base/findSessionToken';
import {fetchFloorVersions, type RadioMapVersion, restoreRadioMapVersion} from './radioMapApi';
import {ALL_FLOOR_IDS, restoreFailedText, versionRows} from './radioMapVersionRules';

type VersionsState = {
  isOpen: boolean;
  floorId: string | null;
  /** Newest first. */
  versions: RadioMapVersion[];
  isLoading: boolean;
  errorText: string;
  /** Waits for a yes. */
  versionToRestore: number | null;
  isRestoring: boolean;
  restoreErrorText: string;
  /** What the restored one became; the sheet then only says so. */
  restoredVersion: number | null;
};

/** The versions of one floor's radio map, and the way back to an older one. */
export function useRadioMapVersions(onRestored: () => void) {
  const [holder] = useState(() => createRadioMapVersions(onRestored));
  const state = useStore(holder.store);
  const rows = useMemo(() => versionRows(state.versions), [state.versions]);
  return {...state, ...holder, rows};
}

export function createRadioMapVersions(onRestored: () => void) {
  const store = createStore<VersionsState>(() => ({
    isOpen: false,
    floorId: null,
    versions: [],
    isLoading: false,
    errorText: '',
    versionToRestore: null,
    isRestoring: false,
    restoreErrorText: '',
    restoredVersion: null,
  }));
  const show = (change: Partial<VersionsState>) => store.setState(change);
  let newestLoad = 0;

  async function selectFloor(floorId: string): Promise<void> {
    const load = ++newestLoad;
    // Another floor's versions must not be picked for this one.
    if (floorId !== store.getState().floorId) show({floorId, versions: []});
    show({isLoading: true, errorText: ''});
    const token = await findSessionToken();
    const answer = token && (await fetchFloorVersions(floorId, token));
    if (load !== newestLoad) return;
    if (!answer) show({errorText: 'Sign in again to see the versions'});
    else if (answer.status === 200 && answer.body) show({versions: answer.body.versions});
    else show({errorText: 'Could not load versions. Check the connection.'});
    show({isLoading: false});
  }

  async function confirmRestore(): Promise<void> {
    const {floorId, versionToRestore, versions, isRestoring} = store.getState();
    if (floorId === null || versionToRestore === null || isRestoring) return;
    show({isRestoring: true, restoreErrorText: ''});
    const token = await findSessionToken();
    const {status, body} = token
      ? await restoreRadioMapVersion(floorId, versionToRestore, token)
      : {status: 401, body: null};
    let restoredVersion = status === 200 ? (body?.version ?? null) : null;
    if (restoredVersion === null && token) {
      await selectFloor(floorId);
      const [newest] = store.getState().versions;
      // The server may have finished although its answer never came.
      const isNew = newest?.version > versions[0]?.version;
      if (status === NO_CONNECTION && isNew && newest.restoredFrom === versionToRestore)
        restoredVersion = newest.version;
    }
    show({isRestoring: false});
    if (restoredVersion === null) show({restoreErrorText: restoreFailedText(status)});
    else {
      show({restoredVersion, versionToRestore: null});
      onRestored();
    }
  }

  return {
    store,
    selectFloor,
    confirmRestore,
    /** On the lowest published floor. */
    open([floorId = ALL_FLOOR_IDS[0]]: string[]) {
      show({isOpen: true, restoredVersion: null});
      return selectFloor(floorId);
    },
    close: () => show({isOpen: false, versionToRestore: null, restoredVersion: null}),
    retry() {
      const {floorId} = store.getState();
      if (floorId !== null) void selectFloor(floorId);
    },
    askRestore: (version: number) => show({versionToRestore: version, restoreErrorText: ''}),
    cancelRestore: () => show({versionToRestore: null}),
  };
}
