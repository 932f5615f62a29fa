import type {Files} from './files.types';

// A page has no documents folder. What it writes lasts until it is closed; sharing downloads it.
const written = new Map<string, string>();

export const files: Files = {
  async write(path, text) {
    written.set(path, text);
  },
  async share(path, {mimeType}) {
    const text = written.get(path);
    if (text === undefined) throw new Error(`There is no file "${path}" to share`);
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([text], {type: mimeType}));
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
