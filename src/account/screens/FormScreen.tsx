import {type ReactNode, useRef, useState} from 'react';
import {KeyboardAvoidingView, ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {WHITE} from '../../ui/colorTokens';

/** A form under a header, which scrolls above the open keyboard. */
export function FormScreen({children}: {children: ReactNode}) {
  const {bottom} = useSafeAreaInsets();
  const screen = useRef<View>(null);
  // The keyboard's place is given in the window, where the header stands above this screen.
  const [top, setTop] = useState(0);

  return (
    <View
      ref={screen}
      onLayout={() => screen.current?.measureInWindow((_x, y) => setTop(y))}
      style={styles.screen}
    >
      <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={styles.screen}>
        <ScrollView
          contentContainerStyle={[styles.content, {paddingBottom: bottom + 16}]}
          keyboardShouldPersistTaps="handled"
        >
          {children}
        </ScrollView>
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  content: {flexGrow: 1, gap: 16, padding: 16},
});
