import {type AlertLoading, alertLoading} from './alertLoading';
import {useAdminAlertState} from './useAdminAlertData';

export const useAlertLoading = (now: number): AlertLoading =>
  alertLoading(useAdminAlertState(), now);
