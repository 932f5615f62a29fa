import {useEffect, useMemo, useState} from 'react';
import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';
import {NO_CONNECTION} from '../../base/apiRequest';
import {findSessionToken} from '../../base/findSessionToken';
import {
  deleteRadioMapPhoneForever,
  fetchRadioMapFloors,
  fetchRadioMapTrash,
  publishRadioMapFloor,
  type RadioMapFloorsResponse,
  removeRadioMapPhone,
  restoreRadioMapPhone,
} from './radioMapApi';
import {
  floorCards,
  type LastPublish,
  publishFailedText,
  type TrashRow,
  trashRows,
} from './radioMapFloorRules';
import {publishedFloorIds} from './radioMapVersionRules';

const FAILED_TEXT = 'That did not work, try again';
const NO_FLOORS: RadioMapFloorsResponse = {uploads: [], versions: []};

const PHONE_CHANGES = {
  remove: removeRadioMapPhone,
  restore: restoreRadioMapPhone,
  delete: deleteRadioMapPhoneForever,
};
export type PhoneChange = keyof typeof PHONE_CHANGES;

type FloorsState = {
  floors: RadioMapFloorsResponse;
  trash: TrashRow[];
  isLoading: boolean;
  errorText: string;
  /** Loading again may help. */
  hasLoadFailed: boolean;
  publishingFloorId: string | null;
  publishErrorText: string;
  /** Since the screen opened. */
  lastPublish: LastPublish | null;
};

/** The floors' uploads and radio maps, as the open screen shows them. */
export function useRadioMapFloors() {
  const [holder] = useState(createRadioMapFloors);
  const state = useStore(holder.store);
  useEffect(() => {
    void holder.reload();
  }, [holder]);
  const {floors} = state;
  const cards = useMemo(() => floorCards(floors), [floors]);
  const floorIds = useMemo(() => publishedFloorIds(floors), [floors]);
  return {...state, ...holder, cards, floorIds};
}

export function createRadioMapFloors() {
  const store = createStore<FloorsState>(() => ({
    floors: NO_FLOORS,
    trash: [],
    isLoading: true,
    errorText: '',
    hasLoadFailed: false,
    publishingFloorId: null,
    publishErrorText: '',
    lastPublish: null,
  }));
  const show = (change: Partial<FloorsState>) => store.setState(change);
  let loadCount = 0;
  let newestLoad = Promise.resolve();

  /** What is on screen stays until the answer is there; an overtaken one waits for the newest. */
  function reload(): Promise<void> {
    newestLoad = load(++loadCount);
    return newestLoad;
  }

  async function load(number: number): Promise<void> {
    const token = await findSessionToken();
    const [floors, trash] = token
      ? await Promise.all([fetchRadioMapFloors(token), fetchRadioMapTrash(token)])
      : [null, null];
    if (number !== loadCount) return newestLoad;
    if (!floors) show({errorText: 'Sign in again to see the radio maps'});
    else if (floors.status === 200 && floors.body)
      show({floors: floors.body, errorText: '', hasLoadFailed: false});
    else
      show({
        errorText: 'Could not load radio maps. Check the connection.',
        hasLoadFailed: true,
      });
    if (trash?.status === 200 && trash.body) show({trash: trashRows(trash.body.trash)});
    show({isLoading: false});
  }

  /** 0 while an older version is back in use: then a colleague changed the floor, not a publication. */
  function publishedVersion(floorId: string): number {
    const current = store.getState().floors.versions.find(version => version.floorId === floorId);
    return current && typeof current.restoredFrom !== 'number' ? current.version : 0;
  }

  /** True once the floor is published and the list shows it; until then, nothing else is. */
  async function publish(floorId: string): Promise<boolean> {
    if (store.getState().publishingFloorId !== null) return false;
    show({publishingFloorId: floorId, publishErrorText: ''});
    const token = await findSessionToken();
    const versionBefore = publishedVersion(floorId);
    const {status, body} = token
      ? await publishRadioMapFloor(floorId, token)
      : {status: 401, body: null};
    const isAnswered = status === 200 && body !== null;
    if (isAnswered) show({lastPublish: {floorId, deviceOffsets: body.deviceOffsets}});
    if (token) await reload();
    // The server may have finished although its answer never came.
    const isPublished =
      isAnswered || (status === NO_CONNECTION && publishedVersion(floorId) > versionBefore);
    show({
      publishingFloorId: null,
      publishErrorText: isPublished ? '' : publishFailedText(status),
    });
    return isPublished;
  }

  async function changePhone(change: PhoneChange, floorId: string, deviceModel: string) {
    const token = await findSessionToken();
    const status = token ? await PHONE_CHANGES[change](floorId, deviceModel, token) : 401;
    if (token) await reload();
    // A second tap finds nothing left to do, and an answer may get lost after the work was done.
    const isDone =
      status === 200 ||
      ([NO_CONNECTION, 404].includes(status) && !isListed(change, floorId, deviceModel));
    if (!isDone) show({errorText: FAILED_TEXT});
  }

  /** Whether the phone still stands where the change takes it away. */
  function isListed(change: PhoneChange, floorId: string, deviceModel: string): boolean {
    const {floors, trash} = store.getState();
    const phones = change === 'remove' ? floors.uploads : trash;
    return phones.some(phone => phone.floorId === floorId && phone.deviceModel === deviceModel);
  }

  return {
    store,
    reload,
    publish,
    changePhone,
    retry() {
      show({isLoading: true});
      return reload();
    },
    clearPublishError: () => show({publishErrorText: ''}),
  };
}
