import {LoadError} from '../../kit/LoadError';
import {type AlertLoading, loadAlertsAgain} from '../data/alertLoading';
import {ListSpinner} from './ListSpinner';

/** In place of a list that can't say yet whether there are alerts. */
export const AlertsNotLoaded = ({state}: {state: AlertLoading['state']}) =>
  state === 'failed' ? (
    <LoadError text="Couldn't load the alerts." onRetry={loadAlertsAgain} />
  ) : (
    <ListSpinner label="Loading alerts" />
  );
