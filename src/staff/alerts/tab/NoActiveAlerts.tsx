import {EmptyAlerts} from '../../../emergency/timeline/EmptyAlerts';
import type {AlertRange} from '../../../routes';
import {BRAND_YELLOW} from '../../../ui/colorTokens';
import {EmptyStateMessage} from '../../../ui/EmptyStateMessage';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../../../ui/emptyStateStyles';
import {LoadError} from '../../kit/LoadError';
import {type AlertLoading, loadAlertsAgain} from '../data/useAlertLoading';
import {alertRangeEmptyTitle} from '../rules/alertRanges';
import {ListSpinner} from './ListSpinner';

type Props = {state: AlertLoading['state']; range: AlertRange};

/** Says that there is no alert only when that is known. */
export function NoActiveAlerts({state, range}: Props) {
  if (state === 'loading') return <ListSpinner label="Loading alerts" />;
  if (state === 'failed') {
    return <LoadError text="Couldn't load the alerts." onRetry={loadAlertsAgain} />;
  }
  return (
    <EmptyStateMessage
      illustration={<EmptyAlerts height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />}
      title={alertRangeEmptyTitle(range)}
    />
  );
}
