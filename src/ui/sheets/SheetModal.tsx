import type {ReactNode} from 'react';
import {KeyboardAvoidingView, Modal, StyleSheet, View} from 'react-native';

type Props = {
  visible?: boolean;
  /** The system's back was used. */
  onBack: () => void;
  /** What a screen reader calls the window. */
  label: string;
  children: ReactNode;
};

/** The dimmed window that a bottom sheet stands in. It covers the system bars too. */
export function SheetModal({visible = true, onBack, label, children}: Props) {
  return (
    <Modal
      visible={visible}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onBack}
      aria-label={label}
    >
      <View style={styles.backdrop}>
        <KeyboardAvoidingView behavior="height" style={styles.aboveKeyboard}>
          {children}
        </KeyboardAvoidingView>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.35)'},
  aboveKeyboard: {flex: 1},
});
