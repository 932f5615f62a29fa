import {afterEach, expect, test, vi} from 'vitest';
import {browserStorage} from './browserStorage';

afterEach(() => vi.unstubAllGlobals());

test('a browser that refuses to keep anything remembers until the page closes', () => {
  vi.stubGlobal('window', globalThis);
  vi.stubGlobal('localStorage', undefined);
  vi.spyOn(globalThis, 'localStorage', 'get').mockImplementation(() => {
    throw new DOMException('Access is denied', 'SecurityError');
  });
  const storage = browserStorage('settings');
  storage.write('floor', '17');
  expect([storage.read('floor'), storage.names()]).toEqual(['17', ['floor']]);
});
