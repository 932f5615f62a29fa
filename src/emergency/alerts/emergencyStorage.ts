import {type ZodType, z} from 'zod';
import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';
import {parseRecord} from '../../base/storedRecord';
import {storage} from '../../base/stores';

type Texts = ReadonlyMap<string, string | null>;

/**
 * What the phone couldn't store yet, by key; null: the key is to be removed. Every change of the
 * emergency's texts replaces it, stored or not, which is how readers learn of the change.
 */
const unsaved = createStore<Texts>(() => new Map());

/**
 * The app's store, for texts that help depends on. A phone without free space can't store any more;
 * then they live on in memory until it can, so that an alert goes out all the same.
 */
export const emergencyStorage = {
  getString(key: string): string | undefined {
    const text = unsaved.getState().get(key);
    return text === undefined ? storage.getString(key) : (text ?? undefined);
  },
  set: (key: string, text: string): void => saveAll([...unsaved.getState(), [key, text]]),
  remove(key: string): void {
    if (emergencyStorage.getString(key) === undefined) return;
    saveAll([...unsaved.getState(), [key, null]]);
  },
  /** False while a phone without free space keeps the text in memory only. */
  isStored: (key: string): boolean => !unsaved.getState().has(key),
  /** Stores what the phone had no space for, if it has now. */
  storeRest(): void {
    if (unsaved.getState().size > 0) saveAll(unsaved.getState());
  },
  /** Calls back after every change; the result ends that. */
  subscribe: (listener: () => void): (() => void) => unsaved.subscribe(listener),
};

/** What `read` finds out from the emergency's texts, drawn again whenever that is something else. */
export const useEmergencyState = <T extends string | number | boolean | null | undefined>(
  read: () => T,
): T => useStore(unsaved, () => read());

function saveAll(texts: Iterable<[string, string | null]>) {
  const rest = new Map(texts);
  for (const [key, text] of rest) {
    try {
      if (text === null) storage.remove(key);
      else storage.set(key, text);
      rest.delete(key);
    } catch {
      // It stays for the next time.
    }
  }
  unsaved.setState(rest, true);
}

/** Reads a record; text that can't be read, or has another shape, is removed. */
export function readRecord<T>(key: string, schema: ZodType<T>): T | null {
  const record = parseRecord(emergencyStorage.getString(key), schema);
  if (record === null) emergencyStorage.remove(key);
  return record;
}

const listSchema = z.array(z.unknown());

/** Reads a list. Entries of another shape are left out; the others stay. */
export function readList<T>(key: string, entrySchema: ZodType<T>): T[] {
  const entries = parseRecord(emergencyStorage.getString(key), listSchema) ?? [];
  return entries.flatMap(entry => {
    const parsed = entrySchema.safeParse(entry);
    return parsed.success ? [parsed.data] : [];
  });
}

/** Writes a list; an empty one leaves no trace. */
export function writeList(key: string, entries: readonly unknown[]): void {
  if (entries.length === 0) emergencyStorage.remove(key);
  else emergencyStorage.set(key, JSON.stringify(entries));
}
