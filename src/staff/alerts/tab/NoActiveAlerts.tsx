import {EmptyAlerts} from '../../../emergency/timeline/EmptyAlerts';
import type {AlertRange} from '../../../routes';
import {BRAND_YELLOW} from '../../../ui/colorTokens';
import {EmptyStateMessage} from '../../../ui/EmptyStateMessage';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../../../ui/emptyStateStyles';
import {alertRangeEmptyTitle} from '../rules/alertRanges';

export const NoActiveAlerts = ({range}: {range: AlertRange}) => (
  <EmptyStateMessage
    illustration={<EmptyAlerts height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />}
    title={alertRangeEmptyTitle(range)}
  />
);
