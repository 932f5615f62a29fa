import {ListSpinner} from '../../kit/ListSpinner';
import {LoadError} from '../../kit/LoadError';
import {type AlertLoading, loadAlertsAgain, NOT_LOADED_TEXTS} from '../data/alertLoading';

/** In place of a list that can't say yet whether there are alerts. */
export const AlertsNotLoaded = ({state}: {state: AlertLoading['state']}) =>
  state === 'failed' ? (
    <LoadError text={NOT_LOADED_TEXTS.failed} onRetry={loadAlertsAgain} />
  ) : (
    <ListSpinner label={NOT_LOADED_TEXTS.loading} />
  );
