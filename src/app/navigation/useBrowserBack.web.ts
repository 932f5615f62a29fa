import {useNavigationContainerRef} from '@react-navigation/native';
import {useEffect} from 'react';
import {onSystemBack} from '../../platform/system/systemBack';

/** Lets the browser's back leave a screen of the container that gets the result as its `ref`. */
export function useBrowserBack() {
  const container = useNavigationContainerRef();
  useEffect(
    () =>
      onSystemBack(() => {
        if (!container.isReady() || !container.canGoBack()) return false;
        container.goBack();
        return true;
      }),
    [container],
  );
  return container;
}
