import {Camera, MapView as NativeMapView} from '@rnmapbox/maps';
import type {StyleSpecification} from 'maplibre-gl';
import {
  type ComponentProps,
  type ComponentRef,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {StyleSheet} from 'react-native';
import {closestZoom} from './cameraHeight';
import {CameraContext, createCameraStore} from './mapCamera';
import {createLayerAnchors} from './phone/phoneLayerAnchors';
import {LayerAnchorsContext} from './phone/phoneMap';
import {useBaseStyle} from './phone/useBaseStyle';
import {createMoveMerger} from './unfinishedMove';

/** [longitude, latitude] in degrees. */
export type MapPosition = readonly number[];

export type MapCamera = {
  centerCoordinate: MapPosition;
  zoomLevel: number;
  /** Degrees away from looking straight down. */
  pitch: number;
  /** Degrees clockwise from north. */
  heading: number;
};

/** A move keeps every part of the camera that it does not name. */
export type CameraMove = Partial<MapCamera> & {
  /** Milliseconds; 0 jumps. */
  animationDuration?: number;
  animationMode?: 'easeTo' | 'linearTo';
  /** Points at the lower edge that something covers: the centre moves up by half of them. */
  bottomInset?: number;
};

/** The camera as the map reports it while it moves. */
export type CameraState = MapCamera & {isGestureActive: boolean};

export type CameraLimits = {
  minZoom: number;
  maxZoom: number;
  southWest: MapPosition;
  northEast: MapPosition;
  /** Metres above ground below which no pinch or tilt takes the camera: the floor in view. */
  lowestCameraHeight?: number;
};

export type MapHandle = {moveCamera(move: CameraMove): void};

export type MapViewProps = {
  ref?: Ref<MapHandle>;
  initialCamera: MapCamera;
  limits: CameraLimits;
  /** Every layer that may come, from bottom to top. Layers that it doesn't list go on top. */
  layerOrder: readonly string[];
  /** What lies under the layers where there are no streets to load: in browsers and offline. */
  groundStyle: StyleSpecification;
  /** Left out: no compass. It always shows, also while north is up. */
  compass?: {top: number; right: number};
  /** Hands turn the map, but can't tilt it. */
  isFlat?: boolean;
  /** A tap that no source took. */
  onPress?: (at: MapPosition) => void;
  /** A finger or the mouse held in place, wherever it is. No tap follows. */
  onLongPress?: (at: MapPosition) => void;
  onCameraChanged?: (camera: CameraState) => void;
  /** The camera has come to rest. */
  onIdle?: () => void;
  /** Once, when everything that was placed on the map at the start is drawn. */
  onFullyRendered?: () => void;
  children?: ReactNode;
};

/**
 * After so many milliseconds without a change the camera rests. The library's own "idle" also waits for
 * late tiles, and never comes while the user's dot moves.
 */
const CAMERA_REST_MILLISECONDS = 150;
/** A hand may lie still for a moment; the library doesn't tell when it is lifted. */
const HAND_REST_MILLISECONDS = 500;

type NativeProps = ComponentProps<typeof NativeMapView>;
type NativeCameraState = Parameters<NonNullable<NativeProps['onCameraChanged']>>[0];

export function MapView({
  ref,
  initialCamera,
  limits,
  layerOrder,
  groundStyle,
  compass,
  isFlat = false,
  onPress,
  onLongPress,
  onCameraChanged,
  onIdle,
  onFullyRendered,
  children,
}: MapViewProps) {
  const camera = useRef<ComponentRef<typeof Camera>>(null);
  const [anchors] = useState(() => createLayerAnchors(layerOrder));
  const [cameraStore] = useState(() => createCameraStore(initialCamera));
  const [moves] = useState(() => createMoveMerger());
  const [gestureMaxZoom, setGestureMaxZoom] = useState<number | null>(null);
  const baseStyle = useBaseStyle(groundStyle, onFullyRendered);
  // There is no camera before the view has its size: the map opens where earlier moves lead.
  const [start, setStart] = useState<CameraMove>(initialCamera);

  useImperativeHandle(ref, () => ({
    moveCamera: move => {
      if (!camera.current) return setStart(before => ({...before, ...move}));
      setGestureMaxZoom(null);
      camera.current.setCamera(nativeMove(moves.merge(move)));
    },
  }));

  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);
  const restAfter = (milliseconds: number) => {
    clearTimeout(rest.current);
    rest.current = setTimeout(() => {
      setGestureMaxZoom(null);
      onIdle?.();
    }, milliseconds);
  };

  const reportCamera = (state: NativeCameraState) => {
    const reported = cameraState(state);
    restAfter(reported.isGestureActive ? HAND_REST_MILLISECONDS : CAMERA_REST_MILLISECONDS);
    if (reported.isGestureActive) {
      moves.forget();
      // Never below the zoom that the camera already has: the map would jump under the fingers.
      const closest = closestZoom(limits, reported, cameraStore.getState().viewHeight);
      setGestureMaxZoom(Math.max(roundedDown(closest), reported.zoomLevel));
    }
    cameraStore.setState(reported);
    onCameraChanged?.(reported);
  };

  return (
    <NativeMapView
      style={StyleSheet.absoluteFill}
      {...baseStyle}
      surfaceView={false}
      scaleBarEnabled={false}
      pitchEnabled={!isFlat}
      compassEnabled={compass !== undefined}
      compassFadeWhenNorth={false}
      compassPosition={compass}
      onLayout={({nativeEvent}) => cameraStore.setState({viewHeight: nativeEvent.layout.height})}
      onPress={feature => onPress?.(feature.geometry.coordinates)}
      onLongPress={feature => onLongPress?.(feature.geometry.coordinates)}
      onCameraChanged={reportCamera}
      onDidFinishLoadingStyle={() => {
        anchors.handleDrawn();
        baseStyle.onDidFinishLoadingStyle();
      }}
    >
      <Camera
        ref={camera}
        defaultSettings={nativeMove({...start, animationDuration: 0})}
        minZoomLevel={limits.minZoom}
        maxZoomLevel={Math.min(limits.maxZoom, gestureMaxZoom ?? limits.maxZoom)}
        maxBounds={{ne: [...limits.northEast], sw: [...limits.southWest]}}
      />
      <LayerAnchorsContext value={anchors}>
        <CameraContext value={cameraStore}>{children}</CameraContext>
      </LayerAnchorsContext>
    </NativeMapView>
  );
}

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
