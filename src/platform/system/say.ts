import {AccessibilityInfo} from 'react-native';

/** Has a screen reader say something that isn't where the user reads. */
export const say = (text: string): void => AccessibilityInfo.announceForAccessibility(text);
