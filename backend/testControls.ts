import {z} from 'zod';
import {endpoint, ok} from './endpoint';
import {addFault} from './faults';
import {resetState} from './state';

/** What tests and curious people do to the backend from outside: never part of the real contract. */
export const testControls = [
  endpoint('GET /test/requests', 'anyone', null, ({state}) => ok(state.requests)),

  endpoint('GET /test/codes/:email', 'anyone', null, ({state, params}) =>
    ok({code: state.mailbox.lastCodeFor(params.email)}),
  ),

  endpoint(
    'POST /test/faults',
    'anyone',
    z.object({
      path: z.string().startsWith('/'),
      method: z.string().optional(),
      status: z.number().int().min(200).max(599).optional(),
      body: z.string().optional(),
      delayMilliseconds: z.number().min(0).optional(),
      isHeld: z.boolean().optional(),
      isCutOff: z.boolean().optional(),
      times: z.number().int().positive().optional(),
    }),
    ({state, body}) => {
      addFault(state, body);
      return ok();
    },
  ),

  endpoint('DELETE /test/faults', 'anyone', null, ({state}) => {
    for (const fault of state.faults) fault.release();
    return ok();
  }),

  endpoint(
    'POST /test/clock',
    'anyone',
    z.object({skipSeconds: z.number().min(0)}),
    ({state, body}) => {
      state.clock.skip(body.skipSeconds * 1000);
      return ok();
    },
  ),

  endpoint('POST /test/reset', 'anyone', null, ({state}) => {
    resetState(state);
    return ok();
  }),
];
