import {z} from 'zod';
import {readStoredRecord, writeStoredRecord} from '../../base/storedRecord';
import {storage} from '../../base/stores';
import type {Orientation} from './surveyCsv';

const INDEX_KEY = 'survey.index';
export const BATCH_KEY_PREFIX = 'survey.batch.';

const batchIndexSchema = z.record(
  z.string(),
  z.object({floorId: z.string(), rowCount: z.number()}),
);

/** Floor and size of every stored batch by its key, so that listings needn't read the batches. */
export type BatchIndex = z.infer<typeof batchIndexSchema>;
export type SessionSummary = {batchCount: number; pointCount: number; rowCount: number};

export const batchKey = (pointId: string, orientation: Orientation) =>
  `${BATCH_KEY_PREFIX}${pointId}.${orientation}`;

export const pointIdOfBatchKey = (key: string) => key.slice(BATCH_KEY_PREFIX.length).split('.')[0];

/** The index of the batches as they are stored now. */
export function readBatchIndex(): BatchIndex {
  const saved = readStoredRecord(INDEX_KEY, batchIndexSchema);
  const keys = storage.getAllKeys().filter(key => key.startsWith(BATCH_KEY_PREFIX));
  const {index, isChanged} = syncBatchIndex(saved ?? {}, keys, key => storage.getString(key) ?? '');
  if (!saved || isChanged) writeBatchIndex(index);
  return index;
}

export const writeBatchIndex = (index: BatchIndex) => writeStoredRecord(INDEX_KEY, index);

export function batchIndexEntry(text: string): BatchIndex[string] {
  const lines = text.split('\n');
  return {floorId: lines[0].split(',')[1] ?? '', rowCount: text === '' ? 0 : lines.length};
}

/** Keeps the known entries of the stored keys and reads only the batches that have none. */
export function syncBatchIndex(
  old: BatchIndex,
  keys: string[],
  readText: (key: string) => string,
): {index: BatchIndex; isChanged: boolean} {
  const entries = keys.map(key => [key, old[key] ?? batchIndexEntry(readText(key))] as const);
  const isChanged = keys.some(key => !old[key]) || Object.keys(old).length !== keys.length;
  return {index: Object.fromEntries(entries), isChanged};
}

/** The keys on a floor; all of them when no floor is given. */
export function batchKeysOnFloor(index: BatchIndex, floorId?: string): string[] {
  return Object.keys(index).filter(key => !floorId || index[key].floorId === floorId);
}

export function batchSummary(index: BatchIndex, floorId?: string): SessionSummary {
  const keys = batchKeysOnFloor(index, floorId);
  return {
    batchCount: keys.length,
    pointCount: new Set(keys.map(pointIdOfBatchKey)).size,
    rowCount: keys.reduce((count, key) => count + index[key].rowCount, 0),
  };
}
