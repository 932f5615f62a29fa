/** One line that goes away by itself. */
export type Toast = {
  short(text: string): void;
  long(text: string): void;
};
