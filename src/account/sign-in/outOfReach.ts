import type {View} from 'react-native';

/** Phones keep the focus on what shows; `aria-hidden` does the rest. */
export function setOutOfReach(_view: View | null, _isOutOfReach: boolean) {}
