import type {TextInputProps} from 'react-native';

/**
 * The return key sends, and the keyboard stays open. The field grows with its text by itself, unless
 * it is told a number of lines.
 */
export const questionField = (send: () => void): TextInputProps => ({
  submitBehavior: 'submit',
  onSubmitEditing: send,
});
