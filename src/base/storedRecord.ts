import type {ZodType} from 'zod';
import {storage} from './stores';

/** A record kept as JSON text. What can't be read, or has another shape, counts as absent. */
export function readStoredRecord<T>(key: string, schema: ZodType<T>): T | null {
  return parseRecord(storage.getString(key), schema);
}

export function writeStoredRecord(key: string, record: unknown): void {
  storage.set(key, JSON.stringify(record));
}

export function parseRecord<T>(text: string | undefined, schema: ZodType<T>): T | null {
  if (!text) return null;
  try {
    return schema.safeParse(JSON.parse(text)).data ?? null;
  } catch {
    return null;
  }
}
