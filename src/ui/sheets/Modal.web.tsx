import {useEffectEvent, useLayoutEffect} from 'react';
import {type ModalProps, Modal as Window} from 'react-native';
import {onSystemBack} from '../../platform/system/systemBack';

/** Closes by the browser's back too, as windows on phones do by themselves. */
export function Modal(props: ModalProps) {
  const {visible = true} = props;
  const close = useEffectEvent(props.onRequestClose as () => void);

  // From before it is drawn, or an early back would close the window below.
  useLayoutEffect(() => {
    if (!visible) return;
    return onSystemBack(() => {
      close();
      return true;
    });
  }, [visible]);

  return <Window {...props} />;
}
