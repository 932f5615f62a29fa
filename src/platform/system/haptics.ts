import {NotificationFeedbackType, notificationAsync, selectionAsync} from 'expo-haptics';
import type {Haptics} from './haptics.types';

const ignore = () => {};

export const haptics: Haptics = {
  selection: () => {
    selectionAsync().catch(ignore);
  },
  warning: () => {
    notificationAsync(NotificationFeedbackType.Warning).catch(ignore);
  },
};
