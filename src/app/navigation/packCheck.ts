import {hasCampusPack} from '../offline-map/campusPack';

export const PACK_CHECK_MILLISECONDS = 3000;

/**
 * Whether the outdoor map still has to be downloaded. Only a clear answer in time keeps anybody
 * from the app: a map that may be missing is no reason to wait in an emergency.
 */
export async function isPackMissing(): Promise<boolean> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const outOfTime = new Promise<boolean>(resolve => {
    timer = setTimeout(() => resolve(true), PACK_CHECK_MILLISECONDS);
  });
  try {
    return !(await Promise.race([hasCampusPack(), outOfTime]));
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
}
