/**
 * Two places on the map take turns, so that one pin shrinks while the next one grows. The slots keep
 * what was open last.
 */
export type PinSlots<T> = {
  slots: readonly [T | null, T | null];
  /** The slot that was filled last. */
  activeSlot: 0 | 1;
};

/** Puts a pin into the other slot. It never stands in both. */
export function withPinOpened<T>(
  {slots, activeSlot}: PinSlots<T>,
  pin: T,
  isSame: (other: T) => boolean = other => other === pin,
): PinSlots<T> {
  const latest = slots[activeSlot];
  const kept = latest !== null && isSame(latest) ? null : latest;
  return activeSlot === 1
    ? {slots: [pin, kept], activeSlot: 0}
    : {slots: [kept, pin], activeSlot: 1};
}
