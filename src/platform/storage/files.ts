import {File, Paths} from 'expo-file-system';
import {shareAsync} from 'expo-sharing';
import type {Files} from './files.types';

const inDocuments = (path: string) => new File(Paths.document, path);

export const files: Files = {
  async write(path, text) {
    const file = inDocuments(path);
    file.create({intermediates: true, overwrite: true});
    const parts = typeof text === 'string' ? [text] : text;
    for (const part of parts) file.write(part, {append: true});
  },
  share: (path, {mimeType, title}) =>
    shareAsync(inDocuments(path).uri, {mimeType, dialogTitle: title}),
  async pick(mimeType) {
    const picked = await File.pickFileAsync({multipleFiles: true, mimeTypes: mimeType});
    if (picked.canceled) return null;
    return picked.result.map(file => ({name: file.name, readText: () => file.text()}));
  },
};
