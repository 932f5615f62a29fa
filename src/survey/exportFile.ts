import {files} from '../platform/storage/files';
import {toast} from '../platform/system/toast';
import {waitForPaint} from './waitForPaint';

type ExportedFile = {
  /** Among the app's documents. */
  path: string;
  /** Its text, made once the screen says that it is busy. */
  content: () => string | Iterable<string>;
  mimeType?: string;
  /** Of the dialog in which the user chooses another app. */
  title: string;
  failedText?: string;
};

const FAILED_TEXT = "Couldn't share the file. Try again.";

/** Writes a file and hands it to other apps. Says so when that fails, and is never busy afterwards. */
export async function exportFile(
  {path, content, mimeType = 'text/csv', title, failedText = FAILED_TEXT}: ExportedFile,
  showBusy: (isWriting: boolean) => void = () => {},
): Promise<void> {
  showBusy(true);
  try {
    await waitForPaint();
    await files.write(path, content());
    showBusy(false);
    await files.share(path, {mimeType, title});
  } catch {
    showBusy(false);
    toast.long(failedText);
  }
}
