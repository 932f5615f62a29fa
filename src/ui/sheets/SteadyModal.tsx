import type {ModalProps} from 'react-native';
import {Modal} from './Modal';
import {TouchShield, useShieldAround} from './touchShield';
import {useIsCovered} from './useIsCovered';

/** A window over the app that can be opened and closed by two taps instead of one without harm. */
export function SteadyModal({visible = true, children, ...props}: ModalProps) {
  // It also comes back by itself, once the screen that covered it closes.
  const isCovered = useIsCovered(visible);
  useShieldAround(visible && !isCovered);
  return (
    <Modal {...props} visible={visible} transparent animationType="fade">
      {children}
      <TouchShield />
    </Modal>
  );
}
