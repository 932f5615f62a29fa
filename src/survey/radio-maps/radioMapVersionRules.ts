import {NO_CONNECTION} from '../../base/apiRequest';
import {floorIdOf} from '../../building/floorIds';
import {FLOORS} from '../../building/floors';
import type {RadioMapFloorsResponse, RadioMapVersion} from './radioMapApi';
import {
  byLevel,
  type ConfirmTexts,
  floorTitle,
  pointCountText,
  publishedByText,
  restoredText,
} from './radioMapFloorRules';

export type VersionRow = {
  version: number;
  title: string;
  publishedByText: string;
  restoredText: string | null;
  value: string;
  isCurrent: boolean;
};
export type VersionsSheetState = 'restored' | 'loading' | 'error' | 'empty' | 'list';

export const ALL_FLOOR_IDS = FLOORS.map(({level}) => floorIdOf(level));

export const publishedFloorIds = ({versions}: RadioMapFloorsResponse): string[] =>
  versions.map(({floorId}) => floorId).sort(byLevel);

/** The first is the one that phones use now. */
export const versionRows = (versions: RadioMapVersion[]): VersionRow[] =>
  versions.map((version, i) => ({
    version: version.version,
    title: `Version ${version.version}`,
    publishedByText: publishedByText(version),
    restoredText: restoredText(version),
    value: pointCountText(version.fingerprintCount ?? 0),
    isCurrent: i === 0,
  }));

export const restoreConfirm = (version: number, newestVersion: number): ConfirmTexts => ({
  title: `Use version ${version} on every phone?`,
  message: `It becomes version ${newestVersion + 1}. Phones download it on their next check.`,
  confirmText: `Use version ${version}`,
});

export function versionsSheetState({
  restoredVersion,
  isLoading,
  errorText,
  rowCount,
}: {
  restoredVersion: number | null;
  isLoading: boolean;
  errorText: string;
  rowCount: number;
}): VersionsSheetState {
  if (restoredVersion !== null) return 'restored';
  if (isLoading) return 'loading';
  if (errorText !== '') return 'error';
  return rowCount === 0 ? 'empty' : 'list';
}

export const showsFloorSwitcher = (state: VersionsSheetState) =>
  state === 'loading' || state === 'empty' || state === 'list';

export const restoredTitle = (floorId: string, version: number) =>
  `${floorTitle(floorId)} published version ${version}`;

export function restoreFailedText(status: number): string {
  if (status === NO_CONNECTION)
    return 'Could not reach the server. Check the connection and try again.';
  if (status === 401) return 'Sign in again to change the version';
  if (status === 403) return "This account can't change radio maps";
  if (status === 409) return 'That version is already the one phones use';
  return 'Changing the version failed on the server. Try again in a minute.';
}
