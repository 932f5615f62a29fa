export type PickedFile = {name: string; readText(): Promise<string>};

/** Files in the app's own documents folder, and those that the user hands over. */
export type Files = {
  /**
   * Writes a text under a path such as "survey/floor-17.csv", in place of what was there. A text
   * too long for the phone's memory comes in parts.
   */
  write(path: string, text: string | Iterable<string>): Promise<void>;
  /** Offers a written file to other apps. */
  share(path: string, options: {mimeType: string; title: string}): Promise<void>;
  /** Lets the user choose any number of files; null when the user chose none. */
  pick(mimeType: string): Promise<PickedFile[] | null>;
};
