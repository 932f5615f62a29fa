import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {AboveKeyboard} from '../AboveKeyboard';
import {SteadyModal} from './SteadyModal';
import {TapBeside} from './TapBeside';

type Props = {
  visible?: boolean;
  /** The system's back was used. */
  onBack: () => void;
  /** Also closes by a tap beside the sheet. */
  isClosedByTap?: boolean;
  /** What a screen reader calls the window. */
  label: string;
  children: ReactNode;
};

/** The dimmed window that a bottom sheet stands in. It covers the system bars too. */
export function SheetModal({
  visible = true,
  onBack,
  isClosedByTap = false,
  label,
  children,
}: Props) {
  return (
    <SteadyModal
      visible={visible}
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onBack}
      aria-label={label}
    >
      <View style={styles.backdrop}>
        <AboveKeyboard>
          {isClosedByTap && <TapBeside onTap={onBack} />}
          {children}
        </AboveKeyboard>
      </View>
    </SteadyModal>
  );
}

const styles = StyleSheet.create({
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.35)'},
});
