import type {TextInputProps, TextStyle} from 'react-native';

// A browser's field knows neither a send key nor growing with its text.

export const sendOnReturn = (send: () => void): TextInputProps => ({
  onKeyPress(event) {
    // Keys that compose a letter of another script aren't meant for us.
    const {key, isComposing} = event.nativeEvent as unknown as KeyboardEvent;
    if (key !== 'Enter' || isComposing) return;
    event.preventDefault();
    send();
  },
});

export const FIRST_LINES = 1;
export const growingField = {fieldSizing: 'content'} as TextStyle;
