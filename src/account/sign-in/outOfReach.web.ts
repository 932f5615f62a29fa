import type {View} from 'react-native';

/** Keeps the tab key from a part of the page that doesn't show; a focus there would scroll to it. */
export function setOutOfReach(view: View | null, isOutOfReach: boolean) {
  if (view) (view as unknown as HTMLElement).inert = isOutOfReach;
}
