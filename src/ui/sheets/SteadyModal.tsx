import type {ModalProps} from 'react-native';
import {Modal} from './Modal';
import {TouchShield, useShieldAround} from './touchShield';

/** A window over the app that can be opened and closed by two taps instead of one without harm. */
export function SteadyModal({visible = true, children, ...props}: ModalProps) {
  useShieldAround(visible);
  return (
    <Modal {...props} visible={visible} transparent animationType="fade">
      {children}
      <TouchShield />
    </Modal>
  );
}
