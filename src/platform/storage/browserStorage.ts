/**
 * The browser's memory of one simulated phone. Opening the app with "?phone=NAME" gives a phone of
 * its own, so that a student and a member of staff can be signed in side by side in two windows.
 */
export type BrowserStorage = {
  read(name: string): string | null;
  write(name: string, text: string): void;
  remove(name: string): void;
  names(): string[];
};

export function browserStorage(area: string): BrowserStorage {
  const prefix = `${phoneName()}/${area}/`;
  const kept = keptTexts();
  return {
    read: name => kept.getItem(prefix + name),
    write: (name, text) => kept.setItem(prefix + name, text),
    remove: name => kept.removeItem(prefix + name),
    names: () =>
      Array.from({length: kept.length}, (_, i) => kept.key(i) ?? '')
        .filter(name => name.startsWith(prefix))
        .map(name => name.slice(prefix.length)),
  };
}

/** The phone of an address that names none. */
export const FIRST_PHONE = 'phone';

export function phoneName(): string {
  const query = 'location' in globalThis ? globalThis.location.search : '';
  return new URLSearchParams(query).get('phone') ?? FIRST_PHONE;
}

// Rules are tested without a browser, and a browser may be set to keep nothing; then each store
// lasts as long as the test file or the page.
function keptTexts() {
  try {
    return 'localStorage' in globalThis && 'window' in globalThis ? localStorage : inMemory();
  } catch {
    return inMemory();
  }
}

function inMemory() {
  const texts = new Map<string, string>();
  return {
    get length() {
      return texts.size;
    },
    key: (index: number) => [...texts.keys()][index] ?? null,
    getItem: (name: string) => texts.get(name) ?? null,
    setItem: (name: string, text: string) => {
      texts.set(name, text);
    },
    removeItem: (name: string) => {
      texts.delete(name);
    },
  };
}
