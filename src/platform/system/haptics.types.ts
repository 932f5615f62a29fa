/** Short vibrations; a phone that can't vibrate stays silent. */
export type Haptics = {
  selection(): void;
  warning(): void;
};
