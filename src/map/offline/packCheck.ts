import {settledWithin} from '../../platform/settledWithin';
import {hasCampusPack} from './campusPack';

const CHECK_MILLISECONDS = 3000;

/**
 * Whether the outdoor map still has to be downloaded. Only a clear answer in time keeps anybody
 * from the app: a map that may be missing is no reason to wait in an emergency.
 */
export const isPackMissing = async () =>
  !(await settledWithin(CHECK_MILLISECONDS, hasCampusPack(), true).catch(() => true));
