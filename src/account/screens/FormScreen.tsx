import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {AboveKeyboard} from '../../ui/AboveKeyboard';
import {WHITE} from '../../ui/colorTokens';

/** A form under a header, which scrolls above the open keyboard. */
export function FormScreen({children}: {children: ReactNode}) {
  const {bottom} = useSafeAreaInsets();
  return (
    <View style={styles.screen}>
      <AboveKeyboard>
        <ScrollView
          contentContainerStyle={[styles.content, {paddingBottom: bottom + 16}]}
          keyboardShouldPersistTaps="handled"
        >
          {children}
        </ScrollView>
      </AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  content: {flexGrow: 1, gap: 16, padding: 16},
});
