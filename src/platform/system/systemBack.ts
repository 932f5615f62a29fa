import {BackHandler} from 'react-native';

/** Asks `handler` first when the phone's back button is pressed; true keeps the press from others. */
export function onSystemBack(handler: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
