import type {Feature, FeatureCollection} from 'geojson';
import type {ReactNode, Ref} from 'react';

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
  /** Left out: no compass. It always shows, also while north is up. */
  compass?: {top: number; right: number};
  /** A tap that no source took. */
  onPress?: (at: MapPosition) => void;
  onCameraChanged?: (camera: CameraState) => void;
  /** The camera has come to rest. */
  onIdle?: () => void;
  /** Once, when everything that was placed on the map at the start is drawn. */
  onFullyRendered?: () => void;
  children?: ReactNode;
};

export type SourcePress = {
  /** The topmost first. */
  features: Feature[];
  coordinates: MapPosition;
};

/** For what changes at every frame: it reaches the map without redrawing a component. */
export type SourceHandle = {
  setData(data: Feature | FeatureCollection): void;
  /** Shows lines from their start to this share of their length, 0 to 1. Needs `hasLineMetrics`. */
  setShownFraction(fraction: number): void;
};

export type SourceProps = {
  ref?: Ref<SourceHandle>;
  id: string;
  /** Compared by identity: the same object never crosses to the map again. */
  data?: Feature | FeatureCollection;
  /** The address of a vector tileset, in place of data. */
  url?: string;
  /** How far shapes may be simplified, in pixels; 0 keeps every point. */
  tolerance?: number;
  /** Lines know how far along a point lies: for `line-gradient` and `setShownFraction`. */
  hasLineMetrics?: boolean;
  /** Size in points of the area around a touch that counts as a hit. */
  hitbox?: {width: number; height: number};
  /** A press goes to the topmost source that takes presses, else to the map. */
  onPress?: (press: SourcePress) => void;
  children?: ReactNode;
};

export type LayerType = 'fill' | 'line' | 'circle' | 'symbol' | 'fill-extrusion';

/** An expression of the style specification; its operators are checked by the style tests. */
export type Expression = readonly [string, ...unknown[]];

/**
 * Paint and layout properties together, in the style specification's spelling
 * ("fill-color", "text-field", "symbol-z-offset", "text-opacity-transition").
 */
export type LayerStyle = Readonly<Record<string, unknown>>;

export type LayerProps = {
  /** Its place between the other layers is that of the id in LAYER_ORDER. */
  id: string;
  type: LayerType;
  /** Left out: the source around this layer. */
  source?: string;
  sourceLayer?: string;
  filter?: Expression;
  /** Shown from this zoom, inclusive. */
  minZoom?: number;
  /** Shown up to this zoom, exclusive. */
  maxZoom?: number;
  style: LayerStyle;
};

/** A picture drawn from vector shapes: the text of an SVG file and its size in points. */
export type MapImage = {svg: string; width: number; height: number};

/** Images keep their names for as long as the map lives; place them before layers that use them. */
export type ImagesProps = {images: Readonly<Record<string, MapImage>>};

/** Shows or hides layers that belong to the base map. */
export type BaseLayersProps = {ids: readonly string[]; isVisible: boolean};

export type MapPlacedViewProps = {
  id: string;
  /** The view's middle stands here. */
  at: MapPosition;
  isDraggable?: boolean;
  onDragEnd?: (at: MapPosition) => void;
  children: ReactNode;
};
