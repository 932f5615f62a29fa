import {useEffect, useState} from 'react';

/** A screen's own entrance runs smoother without a map coming up in it. */
const MAP_MOUNT_DELAY_MILLISECONDS = 600;

/** Whether the screen has come in, and its map may be drawn. */
export function useIsOpened(): boolean {
  const [isOpened, setIsOpened] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsOpened(true), MAP_MOUNT_DELAY_MILLISECONDS);
    return () => clearTimeout(timer);
  }, []);
  return isOpened;
}
