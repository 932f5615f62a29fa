/**
 * Large texts under names, in a place of their own: what is stored here takes no room from the
 * app's settings and queues. Reading needs no waiting once `open` has resolved.
 */
export type RecordStore = {
  /** Rejects when earlier records can't be read; asked again, it tries again. */
  open(): Promise<void>;
  read(name: string): string | undefined;
  names(): string[];
  /** Resolves once the text outlives the app; when it rejects, the earlier one is still there. */
  write(name: string, text: string): Promise<void>;
  /** All together: listeners hear of it once. */
  remove(...names: string[]): Promise<void>;
  /** Calls the listener after every change; the returned function ends that. */
  subscribe(listener: () => void): () => void;
};
