import {randomUuid} from '../../platform/system/randomUuid';
import {emergencyStorage} from './emergencyStorage';

const INSTALL_ID_KEY = 'assistant.installId';

/** Names this phone on calls that carry no session; the same for as long as the app is installed. */
export function installId(): string {
  const stored = emergencyStorage.getString(INSTALL_ID_KEY);
  if (stored) return stored;
  const made = randomUuid();
  emergencyStorage.set(INSTALL_ID_KEY, made);
  return made;
}
