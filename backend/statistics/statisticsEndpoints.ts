import {z} from 'zod';
import {endpoint, ok, Refusal, STAFF_ROLES} from '../endpoint';
import {dashboardStats, RANGES} from './dashboardStats';

export const statisticsEndpoints = [
  endpoint('GET /admin/stats', STAFF_ROLES, null, ({state, query}) => {
    const range = z.enum(RANGES).safeParse(query.get('range'));
    if (!range.success) throw new Refusal(400, 'invalid-request');
    return ok(dashboardStats([...state.alerts.byId.values()], range.data, state.clock.now()));
  }),
];
