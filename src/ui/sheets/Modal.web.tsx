import {type Ref, useEffectEvent, useLayoutEffect, useRef, useState} from 'react';
import {type ModalProps, Modal as Window} from 'react-native';
import {onSystemBack} from '../../platform/system/systemBack';
import {useIsCovered} from './useIsCovered';

/** Closes by the browser's back, and goes and comes back with its screen, as windows on phones do. */
export function Modal(props: ModalProps) {
  const {visible = true} = props;
  const isCovered = useIsCovered(visible);
  const close = useEffectEvent(() => {
    if (!isCovered) (props.onRequestClose as () => void)();
    return !isCovered;
  });

  // From before it is drawn, or an early back would close the window below.
  useLayoutEffect(() => {
    if (!visible) return;
    return onSystemBack(() => close());
  }, [visible]);

  // Hidden rather than closed, it keeps what was typed in it.
  const frame = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const layer = frame.current?.closest<HTMLElement>('body > div');
    if (layer) layer.hidden = isCovered;
  }, [isCovered]);

  // Windows lie in the order in which they were first drawn; on phones, the latest opened is on top.
  const [opening, setOpening] = useState({visible, count: 0});
  if (visible !== opening.visible) {
    setOpening({visible, count: opening.count + Number(visible)});
  }

  return (
    <Window
      {...props}
      ref={frame as Ref<never>}
      // One that closes unseen goes at once: its fade would wait until the screen comes back.
      key={isCovered && !visible ? 'gone' : opening.count}
      onRequestClose={visible && !isCovered ? goBack : undefined}
    />
  );
}

/** For Escape: while another window fades in, only the one below hears it. */
const goBack = () => window.dispatchEvent(new PopStateEvent('popstate'));
