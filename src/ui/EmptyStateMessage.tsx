import type {ReactElement} from 'react';
import {Text, View} from 'react-native';
import {styles} from './emptyStateStyles';

/** What a list shows while it has nothing to list. */
export function EmptyStateMessage({
  illustration,
  title,
}: {
  illustration: ReactElement;
  title: string;
}) {
  return (
    <View style={styles.container}>
      {illustration}
      <Text style={styles.title}>{title}</Text>
    </View>
  );
}
