/** One value that its holder replaces, never edits; screens redraw when it does. */
export type Store<T> = {
  current(): T;
  change(changes: Partial<T>): void;
  subscribe(listener: () => void): () => void;
};

export function createStore<T>(initial: T): Store<T> {
  let value = initial;
  const listeners = new Set<() => void>();
  return {
    current: () => value,
    change(changes) {
      const keys = Object.keys(changes) as (keyof T)[];
      if (keys.every(key => Object.is(changes[key], value[key]))) return;
      value = {...value, ...changes};
      for (const listener of [...listeners]) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}
