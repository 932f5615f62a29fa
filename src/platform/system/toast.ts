// biome-ignore lint/correctness/useReactNativePlatformComponents: the only phones are Android ones
import {ToastAndroid} from 'react-native';
import type {Toast} from './toast.types';

export const toast: Toast = {
  short: text => ToastAndroid.show(text, ToastAndroid.SHORT),
  long: text => ToastAndroid.show(text, ToastAndroid.LONG),
};
