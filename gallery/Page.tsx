import type {ReactNode} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {SURFACE, TEXT_PRIMARY} from '../src/ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../src/ui/typography';

/** What lies behind a sheet or a dialog; its button opens it again. */
export const Page = ({onOpen, children}: {onOpen?: () => void; children: ReactNode}) => (
  <View style={styles.page}>
    {onOpen && (
      <Pressable accessibilityRole="button" onPress={onOpen} style={styles.button}>
        <Text style={styles.text}>Open</Text>
      </Pressable>
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: SURFACE},
  button: {padding: 24},
  text: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: TEXT_PRIMARY},
});
