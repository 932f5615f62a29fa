import {getDocumentAsync} from 'expo-document-picker';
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
  // The file system's own picker names files by their address, which on Android is only a number.
  async pick(mimeType) {
    const picked = await getDocumentAsync({type: mimeType, multiple: true});
    if (picked.canceled) return null;
    return picked.assets.map(({name, uri}) => ({name, readText: () => new File(uri).text()}));
  },
};
