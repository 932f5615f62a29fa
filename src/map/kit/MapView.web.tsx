import 'maplibre-gl/dist/maplibre-gl.css';
import type {Map as MapLibreMap, MapOptions} from 'maplibre-gl';
import {useEffect, useImperativeHandle, useLayoutEffect, useRef, useState} from 'react';
import {SceneContext} from './browser/browserMap';
import {type BrowserScene, createBrowserScene} from './browser/browserScene';
import {listenForLongPresses} from './browser/longPresses';
import {loadMapLibre} from './browser/mapLibre';
import {closestZoom} from './cameraHeight';
import type {CameraLimits, CameraMove, MapCamera, MapViewProps} from './MapView';
import {CameraContext, createCameraStore, type MapViewpoint} from './mapCamera';
import {createMoveMerger} from './unfinishedMove';

const MAXIMUM_PITCH = 85;
/** A layer of its own keeps the compass below whatever the app puts over the map. */
const FILL_PARENT = {position: 'absolute', inset: 0, zIndex: 0} as const;

export function MapView(props: MapViewProps) {
  const container = useRef<HTMLDivElement>(null);
  const [scene, setScene] = useState<BrowserScene | null>(null);
  const [camera] = useState(() => createCameraStore(props.initialCamera));
  const [moves] = useState(() => createMoveMerger());
  const latest = useRef(props);
  latest.current = props;
  /** Moves that came before the map was there: it opens where they lead. */
  const awaited = useRef<CameraMove>({});

  useImperativeHandle(props.ref, () => ({
    moveCamera(move) {
      if (scene) scene.map.easeTo(easing(moves.merge(move)));
      else awaited.current = {...awaited.current, ...move};
    },
  }));

  useEffect(() => {
    let isGone = false;
    let opened: BrowserScene | undefined;
    let map: MapLibreMap | undefined;
    loadMapLibre().then(library => {
      if (isGone || !container.current) return;
      const gestureLimit = {maxZoom: Number.POSITIVE_INFINITY};
      const {initialCamera, compass, isFlat, groundStyle, layerOrder} = latest.current;
      map = new library.Map({
        container: container.current,
        style: groundStyle,
        maxPitch: isFlat ? 0 : MAXIMUM_PITCH,
        attributionControl: false,
        canvasContextAttributes: {antialias: true},
        ...startCamera({...initialCamera, ...awaited.current}),
        transformConstrain: (center, zoom) => {
          const {limits} = latest.current;
          return {
            center: library.LngLat.convert(insideLimits(limits, center.lng, center.lat)),
            zoom: clamp(zoom, limits.minZoom, Math.min(limits.maxZoom, gestureLimit.maxZoom)),
          };
        },
      });
      map.setPadding({bottom: awaited.current.bottomInset ?? 0});
      if (compass) addCompass(map, new library.NavigationControl({showZoom: false}), compass);
      camera.setState(cameraOf(map));
      map.on('move', ({target}) => camera.setState(cameraOf(target)));
      listen(map, latest, gestureLimit, moves.forget);
      map.once('style.load', () => {
        if (isGone || !map) return;
        opened = createBrowserScene(map, layerOrder);
        const openedScene = opened;
        map.on('click', event =>
          openedScene.press(event, () => latest.current.onPress?.(event.lngLat.toArray())),
        );
        map.on('idle', openedScene.handleDrawn);
        setScene(opened);
      });
    });
    return () => {
      isGone = true;
      map?.remove();
      setScene(null);
    };
  }, [moves, camera]);

  const takesLongPresses = props.onLongPress !== undefined;
  useEffect(() => {
    if (!scene || !takesLongPresses) return;
    const {map} = scene;
    return listenForLongPresses(map.getCanvas(), ({x, y}) =>
      latest.current.onLongPress?.(map.unproject([x, y]).toArray()),
    );
  }, [scene, takesLongPresses]);

  // Before the layers go one by one: the map takes them all with it.
  useLayoutEffect(() => () => scene?.close(), [scene]);

  useEffect(() => {
    if (!scene) return;
    scene.map.once('idle', () => latest.current.onFullyRendered?.());
  }, [scene]);

  return (
    <>
      <div ref={container} style={FILL_PARENT} />
      {scene && (
        <SceneContext value={scene}>
          <CameraContext value={camera}>{props.children}</CameraContext>
        </SceneContext>
      )}
    </>
  );
}

function listen(
  map: MapLibreMap,
  latest: {current: MapViewProps},
  gestureLimit: {maxZoom: number},
  forgetMove: () => void,
) {
  map.on('movestart', event => {
    // Moves of the app aim above the floor by themselves; only hands need the limit.
    if (!('originalEvent' in event && event.originalEvent)) {
      gestureLimit.maxZoom = Number.POSITIVE_INFINITY;
    }
  });
  map.on('move', event => {
    const camera = cameraOf(map);
    const isGestureActive = Boolean('originalEvent' in event && event.originalEvent);
    if (isGestureActive) {
      forgetMove();
      const closest = closestZoom(latest.current.limits, camera, camera.viewHeight);
      // Never below the zoom that the camera already has: the map would jump under the fingers.
      gestureLimit.maxZoom = Math.max(closest, camera.zoomLevel);
    }
    latest.current.onCameraChanged?.({...camera, isGestureActive});
  });
  map.on('moveend', () => latest.current.onIdle?.());
}

function addCompass(
  map: MapLibreMap,
  control: InstanceType<typeof import('maplibre-gl').NavigationControl>,
  {top, right}: {top: number; right: number},
) {
  map.addControl(control, 'top-right');
  const corner = map.getContainer().querySelector<HTMLElement>('.maplibregl-ctrl-top-right');
  if (corner) Object.assign(corner.style, {top: `${top}px`, right: `${right}px`});
  const button = corner?.querySelector('button');
  if (button) Object.assign(button.style, {width: '44px', height: '44px', borderRadius: '22px'});
  if (button?.parentElement) {
    Object.assign(button.parentElement.style, {borderRadius: '22px', margin: '1px'});
  }
}

function cameraOf(map: MapLibreMap): MapViewpoint {
  return {
    centerCoordinate: map.getCenter().toArray(),
    zoomLevel: map.getZoom(),
    pitch: map.getPitch(),
    heading: map.getBearing(),
    viewHeight: map.getCanvas().clientHeight,
  };
}

function startCamera(camera: MapCamera): Partial<MapOptions> {
  const [longitude, latitude] = camera.centerCoordinate;
  return {
    center: [longitude, latitude],
    zoom: camera.zoomLevel,
    pitch: camera.pitch,
    bearing: camera.heading,
  };
}

function easing(move: CameraMove) {
  const {centerCoordinate, zoomLevel, pitch, heading, bottomInset} = move;
  return {
    ...(centerCoordinate && {
      center: [centerCoordinate[0], centerCoordinate[1]] as [number, number],
    }),
    ...(zoomLevel !== undefined && {zoom: zoomLevel}),
    ...(pitch !== undefined && {pitch}),
    ...(heading !== undefined && {bearing: heading}),
    ...(bottomInset !== undefined && {padding: {bottom: bottomInset}}),
    duration: move.animationDuration ?? 0,
    ...(move.animationMode === 'linearTo' && {easing: (progress: number) => progress}),
    // The app decides about reduced motion itself.
    essential: true,
  };
}

function insideLimits({southWest, northEast}: CameraLimits, lng: number, lat: number) {
  return [clamp(lng, southWest[0], northEast[0]), clamp(lat, southWest[1], northEast[1])] as [
    number,
    number,
  ];
}

function clamp(value: number, lowest: number, highest: number) {
  return Math.min(Math.max(value, lowest), highest);
}
