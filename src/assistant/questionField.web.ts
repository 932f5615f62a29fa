import type {TextInputProps, TextStyle} from 'react-native';

/** A browser's field knows neither a send key nor growing with its text. */
export const questionField = (send: () => void): TextInputProps => ({
  onKeyPress(event) {
    // Keys that compose a letter of another script aren't meant for us.
    const {key, isComposing} = event.nativeEvent as unknown as KeyboardEvent;
    if (key !== 'Enter' || isComposing) return;
    event.preventDefault();
    send();
  },
  numberOfLines: 1,
  style: {fieldSizing: 'content'} as TextStyle,
});
