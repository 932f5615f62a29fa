export type StoredValue = string | number | boolean;

/** The value under a key with its setter; setting `undefined` removes the key. */
export type StoredState<T extends StoredValue> = [
  value: T | undefined,
  setValue: (value: T | undefined) => void,
];

/** Texts, numbers and booleans under named keys, kept between runs and read without waiting. */
export type KeyValueStore = {
  getString(key: string): string | undefined;
  getNumber(key: string): number | undefined;
  getBoolean(key: string): boolean | undefined;
  /** Throws where the phone has no space left. */
  set(key: string, value: StoredValue): void;
  /** Like `set`, but what the phone has no space for lasts until the app is closed. */
  keep(key: string, value: StoredValue): void;
  remove(key: string): void;
  contains(key: string): boolean;
  getAllKeys(): string[];
  /** The readers redraw their component whenever the key is written through this store. */
  useString(key: string): StoredState<string>;
  useNumber(key: string): StoredState<number>;
  useBoolean(key: string): StoredState<boolean>;
};

/** What the phone or the browser has to offer for a store. */
export type StoredValues = Omit<KeyValueStore, 'keep' | 'useString' | 'useNumber' | 'useBoolean'>;
