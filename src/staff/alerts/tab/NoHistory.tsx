import {ListSpinner} from '../../kit/ListSpinner';
import {LoadError} from '../../kit/LoadError';
import {EmptyNote} from '../list/EmptyNote';
import {type AlertHistory, HISTORY_FAILED_TEXT} from './useAlertHistory';

export function NoHistory({history: {state, reload}}: {history: AlertHistory}) {
  if (state === 'loading') return <ListSpinner label="Loading closed alerts" />;
  if (state === 'failed') return <LoadError text={HISTORY_FAILED_TEXT} onRetry={reload} />;
  return <EmptyNote text="No closed alerts yet." />;
}
