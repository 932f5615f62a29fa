import type {Files} from './files.types';

// A page has no documents folder. What it writes lasts until it is closed; sharing downloads it.
const written = new Map<string, Blob>();

export const files: Files = {
  async write(path, text) {
    written.set(path, new Blob(typeof text === 'string' ? [text] : [...text]));
  },
  async share(path, {mimeType}) {
    const file = written.get(path);
    if (!file) throw new Error(`There is no file "${path}" to share`);
    const link = document.createElement('a');
    link.href = URL.createObjectURL(file.slice(0, file.size, mimeType));
    link.download = path.split('/').pop() ?? path;
    link.click();
    URL.revokeObjectURL(link.href);
  },
  pick: mimeType =>
    new Promise(resolve => {
      const input = document.createElement('input');
      input.type = 'file';
      input.accept = mimeType;
      input.multiple = true;
      input.onchange = () =>
        resolve(
          Array.from(input.files ?? [], file => ({name: file.name, readText: () => file.text()})),
        );
      input.oncancel = () => resolve(null);
      input.click();
    }),
};
