import {beforeEach, expect, test, vi} from 'vitest';
import {findSessionToken} from '../../base/findSessionToken';
import * as api from './radioMapApi';
import {createRadioMapFloors} from './radioMapFloors';
import {createRadioMapVersions} from './radioMapVersions';

vi.mock('./radioMapApi');
vi.mock('../../base/findSessionToken');
const calls = vi.mocked(api);

const version = (number: number, floorId = 'ORV-17', restoredFrom: number | null = null) => ({
  floorId,
  version: number,
  publishedAt: '',
  restoredFrom,
});
const floorsAt = (number: number, restoredFrom: number | null = null) => ({
  status: 200,
  body: {uploads: [], versions: [version(number, 'ORV-17', restoredFrom)]},
});
const NO_ANSWER = {status: 0, body: null};

beforeEach(() => {
  vi.resetAllMocks();
  vi.mocked(findSessionToken).mockResolvedValue('token');
  calls.fetchRadioMapFloors.mockResolvedValue(floorsAt(4));
  calls.fetchRadioMapTrash.mockResolvedValue({status: 200, body: {trash: []}});
});

/** A promise that waits for the test. */
function later<T>() {
  let resolve = (_: T) => {};
  const promise = new Promise<T>(done => {
    resolve = done;
  });
  return {promise, resolve};
}

const floorsLater = () => later<ReturnType<typeof floorsAt>>();

test('one tap publishes once, until the list is there again', async () => {
  const holder = createRadioMapFloors();
  await holder.reload();
  const list = floorsLater();
  calls.publishRadioMapFloor.mockResolvedValue({status: 200, body: {deviceOffsets: []}});
  calls.fetchRadioMapFloors.mockReturnValueOnce(list.promise);
  const first = holder.publish('ORV-17');
  await vi.waitFor(() => expect(calls.fetchRadioMapFloors).toHaveBeenCalledTimes(2));
  expect(await holder.publish('ORV-17')).toBe(false);
  list.resolve(floorsAt(5));
  expect(await first).toBe(true);
  expect(calls.publishRadioMapFloor).toHaveBeenCalledOnce();
});

const UNREACHABLE_TEXT = 'Could not reach the server. Check the connection and try again.';

test.each([
  ['a newer version', floorsAt(5), true, ''],
  ['the same one', floorsAt(4), false, UNREACHABLE_TEXT],
  ['an older one that a colleague put back', floorsAt(5, 3), false, UNREACHABLE_TEXT],
])('a publication without an answer: the list shows %s', async (_, after, isPublished, text) => {
  const holder = createRadioMapFloors();
  await holder.reload();
  calls.publishRadioMapFloor.mockResolvedValue(NO_ANSWER);
  calls.fetchRadioMapFloors.mockResolvedValue(after);
  expect(await holder.publish('ORV-17')).toBe(isPublished);
  expect(holder.store.getState().publishErrorText).toBe(text);
});

test('only the newest load of the floors counts', async () => {
  const holder = createRadioMapFloors();
  const slow = floorsLater();
  calls.fetchRadioMapFloors.mockReturnValueOnce(slow.promise);
  const first = holder.reload();
  calls.fetchRadioMapFloors.mockResolvedValue(floorsAt(6));
  await holder.reload();
  slow.resolve(floorsAt(5));
  await first;
  expect(holder.store.getState().floors.versions[0].version).toBe(6);
});

test.each([
  ['without a session', null, 200],
  ['that the server refuses', 'token', 500],
])('a change %s says that it did not work', async (_, token, status) => {
  const holder = createRadioMapFloors();
  vi.mocked(findSessionToken).mockResolvedValue(token);
  calls.restoreRadioMapPhone.mockResolvedValue(status);
  await holder.changePhone('restore', 'ORV-17', 'Model 7');
  expect(holder.store.getState().errorText).toBe('That did not work, try again');
});

test.each([
  ['a second tap', 404, false, ''],
  ['a lost answer', 0, false, ''],
  ['no connection', 0, true, 'That did not work, try again'],
])('a restored phone after %s', async (_, status, isStillInTrash, errorText) => {
  const holder = createRadioMapFloors();
  const phone = {floorId: 'ORV-17', deviceModel: 'Model 7', pointCount: 3};
  const trash = isStillInTrash ? [phone] : [];
  calls.fetchRadioMapTrash.mockResolvedValue({status: 200, body: {trash}});
  calls.restoreRadioMapPhone.mockResolvedValue(status);
  await holder.changePhone('restore', 'ORV-17', 'Model 7');
  expect(holder.store.getState().errorText).toBe(errorText);
});

test('a publication waits for the list also when another load overtakes its own', async () => {
  const holder = createRadioMapFloors();
  const [overtaken, newest] = [floorsLater(), floorsLater()];
  calls.publishRadioMapFloor.mockResolvedValue({status: 200, body: {deviceOffsets: []}});
  calls.fetchRadioMapFloors.mockReturnValueOnce(overtaken.promise);
  const publishing = holder.publish('ORV-17');
  await vi.waitFor(() => expect(calls.fetchRadioMapFloors).toHaveBeenCalled());
  calls.fetchRadioMapFloors.mockReturnValueOnce(newest.promise);
  void holder.reload();
  overtaken.resolve(floorsAt(4));
  await new Promise(resolve => setTimeout(resolve));
  expect(holder.store.getState().publishingFloorId).toBe('ORV-17');
  newest.resolve(floorsAt(5));
  expect(await publishing).toBe(true);
  expect(holder.store.getState().floors.versions[0].version).toBe(5);
});

test('versions of a floor that was left are dropped', async () => {
  const holder = createRadioMapVersions(() => {});
  const slow = later<{status: number; body: {versions: api.RadioMapVersion[]}}>();
  calls.fetchFloorVersions.mockReturnValueOnce(slow.promise);
  const first = holder.open(['ORV-17']);
  calls.fetchFloorVersions.mockResolvedValue({
    status: 200,
    body: {versions: [version(9, 'ORV-18')]},
  });
  await holder.selectFloor('ORV-18');
  slow.resolve({status: 200, body: {versions: [version(3)]}});
  await first;
  expect(holder.store.getState().versions).toMatchObject([{floorId: 'ORV-18', version: 9}]);
});

test('an older version is put back once, also when the answer gets lost', async () => {
  const onRestored = vi.fn();
  const holder = createRadioMapVersions(onRestored);
  const answer = (...versions: api.RadioMapVersion[]) => ({status: 200, body: {versions}});
  calls.fetchFloorVersions.mockResolvedValue(answer(version(7), version(3)));
  await holder.open(['ORV-17']);
  holder.askRestore(3);
  calls.restoreRadioMapVersion.mockResolvedValueOnce({status: 409, body: null});
  await holder.confirmRestore();
  expect(holder.store.getState()).toMatchObject({
    versionToRestore: 3,
    restoreErrorText: 'That version is already the one phones use',
  });
  calls.restoreRadioMapVersion.mockResolvedValue(NO_ANSWER);
  calls.fetchFloorVersions.mockResolvedValue(answer(version(8, 'ORV-17', 3), version(7)));
  await Promise.all([holder.confirmRestore(), holder.confirmRestore()]);
  expect(holder.store.getState()).toMatchObject({restoredVersion: 8, versionToRestore: null});
  expect(calls.restoreRadioMapVersion).toHaveBeenCalledTimes(2);
  expect(onRestored).toHaveBeenCalledOnce();
});
