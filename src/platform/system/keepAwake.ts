import {activateKeepAwakeAsync, deactivateKeepAwake} from 'expo-keep-awake';
import {useEffect} from 'react';

let keeperCount = 0;

/** Keeps the display on for as long as the component that calls it is shown. */
export function useKeepAwake() {
  useEffect(() => {
    keeperCount += 1;
    tellWindow();
    return () => {
      keeperCount -= 1;
      tellWindow();
    };
  }, []);
}

/**
 * Another text size, and Android makes the app's window anew. Whatever is taken back meanwhile fails,
 * and the library would tell the new window nothing: so it is taken back again first.
 */
async function tellWindow() {
  await deactivateKeepAwake().catch(() => {});
  if (keeperCount > 0) await activateKeepAwakeAsync().catch(() => {});
}
