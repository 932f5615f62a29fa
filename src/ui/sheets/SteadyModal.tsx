import {Modal, type ModalProps} from 'react-native';
import {TouchShield, useShieldAfter} from './touchShield';

/** A window over the app whose last button can be tapped twice without harm. */
export function SteadyModal({visible = true, children, ...props}: ModalProps) {
  useShieldAfter(visible);
  return (
    <Modal {...props} visible={visible} transparent animationType="fade">
      {children}
      {/* It may have taken the place of another window. */}
      <TouchShield />
    </Modal>
  );
}
