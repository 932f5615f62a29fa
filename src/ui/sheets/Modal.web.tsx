import {useEffectEvent, useLayoutEffect, useState} from 'react';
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

  // Windows lie in the order in which they were first drawn; on phones, the latest opened is on top.
  const [opening, setOpening] = useState({visible, count: 0});
  if (visible !== opening.visible) {
    setOpening({visible, count: opening.count + Number(visible)});
  }

  return <Window {...props} key={opening.count} onRequestClose={visible ? goBack : undefined} />;
}

/** For Escape: while another window fades in, only the one below hears it. */
const goBack = () => window.dispatchEvent(new PopStateEvent('popstate'));
