import {Camera, MapView as NativeMapView} from '@rnmapbox/maps';
import {type ComponentProps, type ComponentRef, useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {BASE_STYLE} from './baseStyle';
import {closestZoom} from './cameraHeight';
import {createLayerAnchors} from './phone/phoneLayerAnchors';
import {LayerAnchorsContext} from './phone/phoneMap';
import {STREET_STYLE_URL} from './phone/streetStyle';
import type {CameraMove, CameraState, MapViewProps} from './types';
import {createMoveMerger} from './unfinishedMove';

type NativeProps = ComponentProps<typeof NativeMapView>;
type NativeCameraState = Parameters<NonNullable<NativeProps['onCameraChanged']>>[0];

export function MapView({
  ref,
  initialCamera,
  limits,
  compass,
  onPress,
  onCameraChanged,
  onIdle,
  onFullyRendered,
  children,
}: MapViewProps) {
  const camera = useRef<ComponentRef<typeof Camera>>(null);
  const viewHeight = useRef(0);
  const [anchors] = useState(createLayerAnchors);
  const [moves] = useState(() => createMoveMerger());
  const [gestureMaxZoom, setGestureMaxZoom] = useState<number | null>(null);
  const streets = useStreetStyle();

  useImperativeHandle(ref, () => ({
    moveCamera: move => {
      setGestureMaxZoom(null);
      camera.current?.setCamera(nativeMove(moves.merge(move)));
    },
  }));

  const reportCamera = (state: NativeCameraState) => {
    const reported = cameraState(state);
    if (reported.isGestureActive) {
      moves.forget();
      // Never below the zoom that the camera already has: the map would jump under the fingers.
      const closest = closestZoom(limits, reported, viewHeight.current);
      setGestureMaxZoom(Math.max(roundedDown(closest), reported.zoomLevel));
    }
    onCameraChanged?.(reported);
  };

  return (
    <NativeMapView
      style={StyleSheet.absoluteFill}
      {...streets}
      surfaceView={false}
      scaleBarEnabled={false}
      compassEnabled={compass !== undefined}
      compassFadeWhenNorth={false}
      compassPosition={compass}
      onLayout={event => {
        viewHeight.current = event.nativeEvent.layout.height;
      }}
      onPress={feature => onPress?.(feature.geometry.coordinates)}
      onCameraChanged={reportCamera}
      onMapIdle={onIdle}
      onDidFinishRenderingMapFully={onFullyRendered}
    >
      <Camera
        ref={camera}
        defaultSettings={{...initialCamera, centerCoordinate: [...initialCamera.centerCoordinate]}}
        minZoomLevel={limits.minZoom}
        maxZoomLevel={Math.min(limits.maxZoom, gestureMaxZoom ?? limits.maxZoom)}
        maxBounds={{ne: [...limits.northEast], sw: [...limits.southWest]}}
      />
      <LayerAnchorsContext value={anchors}>{children}</LayerAnchorsContext>
    </NativeMapView>
  );
}

/**
 * Without network and without the offline pack there are no streets to load. The building still
 * shows, on a plain ground.
 */
function useStreetStyle() {
  const isLoaded = useRef(false);
  const [areStreetsMissing, setAreStreetsMissing] = useState(false);
  return {
    ...(areStreetsMissing ? {styleJSON: PLAIN_GROUND} : {styleURL: STREET_STYLE_URL}),
    onDidFinishLoadingStyle: () => {
      isLoaded.current = true;
    },
    onMapLoadingError: () => {
      if (!isLoaded.current) setAreStreetsMissing(true);
    },
  };
}

const PLAIN_GROUND = JSON.stringify(BASE_STYLE);

function nativeMove({animationDuration = 0, animationMode, bottomInset, ...rest}: CameraMove) {
  const {centerCoordinate, ...camera} = rest;
  return {
    ...camera,
    ...(centerCoordinate && {centerCoordinate: [...centerCoordinate]}),
    ...(bottomInset !== undefined && {
      padding: {paddingTop: 0, paddingLeft: 0, paddingRight: 0, paddingBottom: bottomInset},
    }),
    animationDuration,
    animationMode: animationDuration === 0 ? ('none' as const) : (animationMode ?? 'easeTo'),
  };
}

function cameraState({properties, gestures}: NativeCameraState): CameraState {
  return {
    centerCoordinate: properties.center,
    zoomLevel: properties.zoom,
    pitch: properties.pitch,
    heading: properties.heading,
    isGestureActive: gestures.isGestureActive,
  };
}

/** In steps, so that tilting the map doesn't redraw the component for every tenth of a degree. */
function roundedDown(zoom: number) {
  return Math.floor(zoom * 20) / 20;
}
