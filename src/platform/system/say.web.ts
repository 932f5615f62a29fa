/** Browsers that don't know it yet stay silent. */
export const say = (text: string): void =>
  (document as {ariaNotify?: (text: string) => void}).ariaNotify?.(text);
