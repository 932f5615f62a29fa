import type {TextInputProps} from 'react-native';

/** The return key sends, and the keyboard stays open. */
export const sendOnReturn = (send: () => void): TextInputProps => ({
  submitBehavior: 'submit',
  onSubmitEditing: send,
});

/** The field grows with its text by itself; told a number of lines, it would keep to that. */
export const FIRST_LINES = undefined;
export const growingField = {};
