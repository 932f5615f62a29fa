import type {LoggedBatch} from '../scanning/scanLog';

// What the scan log's list offers while batches are ticked in it. Ticks are ids, in tick order.

export const withToggledTick = (tickedIds: string[], id: string): string[] =>
  tickedIds.includes(id) ? tickedIds.filter(ticked => ticked !== id) : [...tickedIds, id];

export const allBatchIds = (batches: LoggedBatch[]): string[] => batches.map(({id}) => id);

export const isEveryBatchTicked = (batches: LoggedBatch[], tickedIds: string[]): boolean =>
  batches.length > 0 && withoutTicked(batches, tickedIds).length === 0;

/** Batches leave the log while it isn't looked at. */
export const keptTicks = (batches: LoggedBatch[], tickedIds: string[]): string[] =>
  tickedIds.filter(ticked => allBatchIds(batches).includes(ticked));

export const batchesToShare = (
  batches: LoggedBatch[],
  tickedIds: string[],
  isSelecting: boolean,
): LoggedBatch[] => (isSelecting ? batches.filter(({id}) => tickedIds.includes(id)) : batches);

export const withoutTicked = (batches: LoggedBatch[], tickedIds: string[]): LoggedBatch[] =>
  batches.filter(({id}) => !tickedIds.includes(id));

export const shareLabel = (isSelecting: boolean, tickedCount: number): string =>
  isSelecting ? `Share ${tickedCount}` : 'Share CSV';

/** Nothing to share or to delete, or a share under way. */
export const isActionDisabled = (
  batchCount: number,
  isSelecting: boolean,
  tickedCount: number,
  isSharing: boolean,
): boolean => isSelectDisabled(batchCount, isSharing) || (isSelecting && tickedCount === 0);

export const isSelectDisabled = (batchCount: number, isSharing: boolean): boolean =>
  batchCount === 0 || isSharing;

export const deleteTitle = (tickedCount: number): string =>
  tickedCount === 1 ? 'Delete 1 batch?' : `Delete ${tickedCount} batches?`;
