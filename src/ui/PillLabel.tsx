import {ActivityIndicator, StyleSheet, Text, type TextStyle} from 'react-native';

type Props = {text: string; style: TextStyle; isBusy: boolean};

/** What a pill reads, or a spinner in the same colour while its action runs. */
export const PillLabel = ({text, style, isBusy}: Props) =>
  isBusy ? (
    // The pill itself says that it is busy.
    <ActivityIndicator aria-hidden size="small" color={StyleSheet.flatten(style).color} />
  ) : (
    <Text style={style}>{text}</Text>
  );
