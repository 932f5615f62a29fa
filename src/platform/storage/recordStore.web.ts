import {phoneName} from './browserStorage';
import {createListeners} from './listeners';
import type {RecordStore} from './recordStore.types';

const TABLE = 'records';

/** A browser's database has room for large texts but answers late, so a copy lies in memory. */
export function createRecordStore(id: string): RecordStore {
  const copy = new Map<string, string>();
  const listeners = createListeners();
  let opening: Promise<IDBDatabase | null> | undefined;

  function open(): Promise<IDBDatabase | null> {
    opening ??= openDatabase(`${phoneName()}/${id}`, copy).catch(error => {
      opening = undefined;
      throw error;
    });
    return opening;
  }

  // Ahead of the first reader; whoever needs the records asks again and hears of a failure.
  open().catch(() => {});

  async function change(act: (table: IDBObjectStore) => void) {
    const database = await open();
    if (!database) return;
    const transaction = database.transaction(TABLE, 'readwrite', {durability: 'strict'});
    act(transaction.objectStore(TABLE));
    await finished(transaction);
  }

  return {
    open: async () => {
      await open();
    },
    read: name => copy.get(name),
    names: () => [...copy.keys()],
    async write(name, text) {
      await change(table => table.put(text, name));
      copy.set(name, text);
      listeners.call();
    },
    async remove(...names) {
      await change(table => {
        for (const name of names) table.delete(name);
      });
      for (const name of names) copy.delete(name);
      listeners.call();
    },
    subscribe: listeners.subscribe,
  };
}

async function openDatabase(name: string, copy: Map<string, string>) {
  // Rules are tested without a browser; there, the copy is all there is.
  if (!('indexedDB' in globalThis)) return null;
  const database = await new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open(name, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(TABLE);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
  const transaction = database.transaction(TABLE);
  const table = transaction.objectStore(TABLE);
  const names = table.getAllKeys();
  const texts = table.getAll();
  await finished(transaction);
  names.result.forEach((key, i) => {
    copy.set(String(key), texts.result[i]);
  });
  return database;
}

const finished = (transaction: IDBTransaction) =>
  new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });
