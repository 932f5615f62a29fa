import type {DefineBackgroundJob} from './backgroundJob.types';

/** A page does nothing once it is closed. */
export const defineBackgroundJob: DefineBackgroundJob = () => ({
  request: async () => {},
  callOff: async () => {},
});
