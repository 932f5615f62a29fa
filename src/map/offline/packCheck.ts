import {isOffline} from '../../platform/network/isOffline';
import {readNetworkState} from '../../platform/network/reachability';
import {settledWithin} from '../../platform/settledWithin';
import {IS_MAP_SERVICE_USED} from '../kit/mapService';
import {hasCampusPack} from './campusPack';

const CHECK_MILLISECONDS = 3000;

/**
 * Whether to offer the outdoor map before the app. Only a clear answer in time keeps anybody from the
 * app, and only a download that can begin: a map that may be missing is no reason to wait in an
 * emergency.
 */
export const isPackOffered = () =>
  settledWithin(CHECK_MILLISECONDS, canBeginDownload(), false).catch(() => false);

async function canBeginDownload() {
  if (!IS_MAP_SERVICE_USED || isOffline(await readNetworkState())) return false;
  return !(await hasCampusPack());
}
