import {registerTaskAsync, unregisterTaskAsync} from 'expo-background-task';
import {defineTask} from 'expo-task-manager';
import type {DefineBackgroundJob} from './backgroundJob.types';

const INTERVAL_MINUTES = 1;

export const defineBackgroundJob: DefineBackgroundJob = (name, work) => {
  defineTask(name, work);
  return {
    request: () => registerTaskAsync(name, {minimumInterval: INTERVAL_MINUTES}),
    callOff: () => unregisterTaskAsync(name),
  };
};
