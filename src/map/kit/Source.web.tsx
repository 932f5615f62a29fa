import {useImperativeHandle, useLayoutEffect, useRef} from 'react';
import {SourceIdContext, useScene} from './browser/browserMap';
import type {SourceProps} from './Source';

export function Source({
  ref,
  id,
  data,
  url,
  tolerance,
  hasLineMetrics,
  hitbox,
  onPress,
  children,
}: SourceProps) {
  const scene = useScene();
  const dataOnMap = useRef(data);
  const initialData = useRef(data);
  initialData.current = data;

  useLayoutEffect(() => {
    dataOnMap.current = initialData.current;
    scene.addSource(id, {data: initialData.current, url, tolerance, hasLineMetrics});
    return () => scene.removeSource(id);
  }, [scene, id, url, tolerance, hasLineMetrics]);

  useLayoutEffect(() => {
    if (data === dataOnMap.current) return;
    dataOnMap.current = data;
    scene.setData(id, data);
  }, [scene, id, data]);

  const latestPress = useRef(onPress);
  latestPress.current = onPress;
  const takesPresses = onPress !== undefined;
  const {width, height} = hitbox ?? {};
  useLayoutEffect(() => {
    if (!takesPresses) return;
    return scene.takePresses(id, {
      hitbox: width === undefined || height === undefined ? undefined : {width, height},
      onPress: press => latestPress.current?.(press),
    });
  }, [scene, id, takesPresses, width, height]);

  useImperativeHandle(
    ref,
    () => ({
      setData: next => scene.setData(id, next),
      setShownFraction: fraction => scene.setShownFraction(id, fraction),
    }),
    [scene, id],
  );

  return <SourceIdContext value={id}>{children}</SourceIdContext>;
}
