// @vitest-environment jsdom

import {readFileSync} from 'node:fs';
import {validate as validateForPhone} from '@mapbox/mapbox-gl-style-spec';
import {validateStyleMin as validateForBrowser} from '@maplibre/maplibre-gl-style-spec';
import {render} from '@testing-library/react';
import type {ReactNode} from 'react';
import {beforeEach, expect, test, vi} from 'vitest';
import {DEFAULT_USER_POSITION} from '../../building/destinations';
import {findFloor} from '../../building/floors';
import {findRoute} from '../../building/routes/routes';
import {routingGraph} from '../../building/routes/routingGraph';
import {AlertPinLayers} from '../../staff/alerts/map/AlertPinLayers';
import {ElevatedAlertPins} from '../../staff/alerts/map/ElevatedAlertPins';
import {
  DeadZoneLayers,
  EstimatedCoverageLayers,
  NewPointLayers,
  PointPlacementLayer,
  PublishedPointLayers,
  RoomNameLayer,
  SurveyGridLayers,
  SurveyPointLayers,
  UploadedPointLayers,
} from '../../survey/map/SurveyMapLayers';
import {gradientAsColor} from '../kit/browser/browserLines';
import {browserStyle, splitStyle} from '../kit/browser/browserStyle';
import type {LayerProps} from '../kit/Layer';
import {phoneGroundStyle, phoneStyle} from '../kit/phone/phoneStyle';
import type {SourceProps} from '../kit/Source';
import {AssemblyAreaLayer} from './campus/AssemblyAreaLayer';
import {CampusDimLayer} from './campus/CampusFocusLayers';
import {CampusMask} from './campus/CampusMask';
import {GeofenceLayer} from './campus/GeofenceLayer';
import {GROUND_STYLE} from './campus/groundStyle';
import {FloorLayers2D} from './floors/FloorLayers2D';
import {FloorLayers3D} from './floors/FloorLayers3D';
import {FloorTileLayers2D} from './floors/FloorTileLayers2D';
import {FloorTileLayers3D} from './floors/FloorTileLayers3D';
import {LAYER_ORDER} from './layerOrder';
import {ElevatedLabels} from './rooms/ElevatedLabels';
import {ALL_FLOOR_LABEL_POINTS} from './rooms/floorLabelPoints';
import {PoiSymbolLayer} from './rooms/PoiSymbolLayer';
import {RouteLayer} from './route/RouteLayer';
import {RouteRibbon3D} from './route/RouteRibbon3D';
import {createSlide} from './user/dotMotion';
import {UserPosition2D} from './user/UserPosition2D';
import {UserPosition3D} from './user/UserPosition3D';

const layers: LayerProps[] = [];
vi.mock('../kit/Layer', () => ({
  Layer: (layer: LayerProps) => {
    layers.push(layer);
    return null;
  },
}));
// Animated views need a phone or a browser.
vi.mock('./user/RecalculatingPulse', () => ({RecalculatingPulse: () => null}));
vi.mock('../kit/Source', () => ({Source: ({children}: SourceProps) => children}));

const room = {name: '17F Room 1708', category: 'classroom', accessible: true};
const names = {selectedRoomName: room.name, destinationName: ''};
const pins = {openRoomName: room.name, roomSlots: [room, null] as const, onTapRoom: () => {}};
const floor3D = {selectedLevel: 17, onTapRoomArea: () => {}, ...names};
const floor2D = {
  activeFloor: findFloor(17),
  onTapRoomArea: () => {},
  route: null,
  isRouting: false,
  alternativeRoute: null,
  isGraphShown: true,
  isSimplifiedWhenZoomedOut: true,
  ...names,
};

const user = {
  position: createSlide(DEFAULT_USER_POSITION).position,
  level: 1,
  isHaloShown: true,
  isHaloClipped: true,
  accuracyMetres: null,
  isDotShown: true,
  headingDegrees: 48,
  dotScreenPixels: 20,
};
const route = findRoute(routingGraph, 'ORV-1-CORR-005', 'ORV-17-CORR-004');

const NOTHING = {type: 'FeatureCollection' as const, features: []};

const SCENES: Record<string, (areNamesFlat: boolean) => ReactNode> = {
  'the campus mask': () => <CampusMask />,
  'the surroundings': isFadeShown => (
    <>
      <CampusDimLayer isDimShown isFadeShown={isFadeShown} />
      <AssemblyAreaLayer isVisible />
      <GeofenceLayer isVisible viewedLevel={1} />
    </>
  ),
  'a route': isActive => (
    <>
      <RouteLayer {...{route, isActive}} alternativeRoute={route} viewedLevel={1} />
      <RouteRibbon3D route={route} is3DView isEmergency={isActive} />
    </>
  ),
  'the user': isDotDimmed => (
    <>
      <UserPosition2D
        {...{...user, isDotDimmed}}
        dotDiameterMetres={isDotDimmed ? null : 3.25}
        isPulseAreaShown={false}
        isPulsing={false}
      />
      <UserPosition3D
        {...user}
        dotDiameterMetres={isDotDimmed ? null : 3.25}
        heightAboveGround={70}
      />
    </>
  ),
  'floors in 2D': areNamesFlat => <FloorLayers2D {...floor2D} areNamesFlat={areNamesFlat} />,
  'floors in 3D': areNamesFlat => (
    <FloorLayers3D
      {...floor3D}
      areNamesFlat={areNamesFlat}
      isOtherFloorsHidden={false}
      isSimplifiedWhenZoomedOut
    />
  ),
  'floor tiles in 2D': areNamesFlat => (
    <FloorTileLayers2D {...floor2D} areNamesFlat={areNamesFlat} />
  ),
  'floor tiles in 3D': areNamesFlat => (
    <FloorTileLayers3D {...floor3D} areNamesFlat={areNamesFlat} isOtherFloorsHidden />
  ),
  'names on the student map': areNamesFlat => (
    <PoiSymbolLayer
      id="rooms"
      filter="Student"
      openName={room.name}
      selectedRoomName={room.name}
      roomSlots={pins.roomSlots}
      areNamesFlat={areNamesFlat}
    />
  ),
  'names on the staff map': areNamesFlat => (
    <PoiSymbolLayer
      id="adminPoiSymbols"
      filter="Essential"
      openName={null}
      roomSlots={[null, null]}
      areNamesFlat={areNamesFlat}
    />
  ),
  'a survey': isColourful => (
    <>
      <EstimatedCoverageLayers cells={NOTHING} isColourful={isColourful} />
      <SurveyGridLayers cells={NOTHING} />
      <RoomNameLayer labelPoints={NOTHING} />
      <PointPlacementLayer floorBase={NOTHING} onTapFloor={() => {}} />
      <PublishedPointLayers features={NOTHING} />
      <UploadedPointLayers features={NOTHING} onTapPoint={() => {}} />
      <SurveyPointLayers
        features={NOTHING}
        mode={isColourful ? 'coverage' : 'survey'}
        isColourful={isColourful}
        onTapPoint={() => {}}
      />
      <DeadZoneLayers features={NOTHING} />
      <NewPointLayers spots={[]} onTapNewPoint={() => {}} />
    </>
  ),
  'alerts on the staff map': isOpen => (
    <>
      <AlertPinLayers
        features={NOTHING}
        alertSlots={['a', null]}
        openAlertId={isOpen ? 'a' : null}
        onSelectAlert={() => {}}
      />
      <ElevatedAlertPins
        features={NOTHING}
        heightAboveGround={70}
        openAlertId={isOpen ? 'a' : null}
        onSelectAlert={() => {}}
      />
    </>
  ),
  'names in 3D': areNamesFlat => (
    <ElevatedLabels
      {...names}
      {...pins}
      allFloorLabelPoints={ALL_FLOOR_LABEL_POINTS}
      is3DView
      isRouting
      selectedLevel={17}
      areNamesFlat={areNamesFlat}
    />
  ),
};

const PHONE_PROPERTIES = readFileSync('node_modules/@rnmapbox/maps/src/utils/styleMap.ts', 'utf8');

beforeEach(() => {
  layers.length = 0;
});

test.each(
  Object.entries(SCENES).flatMap(([name, scene]) =>
    [false, true].map(isFlat => [name, isFlat, scene] as const),
  ),
)('%s, names flat: %s, keep to the style specification', (_, isFlat, scene) => {
  render(scene(isFlat));
  expect(layers).not.toHaveLength(0);

  const ids = new Set(layers.map(({id}) => id));
  expect([...ids].filter(id => !LAYER_ORDER.includes(id))).toEqual([]);

  const forBrowser = layers.map(({type, style}) => {
    const {paint, layout} = browserStyle(type, style);
    return {paint: gradientAsColor(paint), layout};
  });
  expect(messages(validateForBrowser(styleWith(forBrowser) as never))).toEqual([]);

  const forPhone = layers.map(({type, style}) => splitStyle(type, style));
  expect(messages(validateForPhone(styleWith(forPhone) as never))).toEqual([]);

  // The phone's library throws on a name that it doesn't know.
  const phoneNames = new Set(
    layers.flatMap(({type, style}) => Object.keys(phoneStyle(type, style))),
  );
  expect([...phoneNames].filter(name => !PHONE_PROPERTIES.includes(`  ${name}: `))).toEqual([]);
});

test('the ground that comes with the app keeps to the style specification', () => {
  expect(messages(validateForBrowser(GROUND_STYLE))).toEqual([]);
  expect(messages(validateForPhone(phoneGroundStyle(GROUND_STYLE) as never))).toEqual([]);
});

/** A whole style around the layers that were rendered, as both validators want it. */
function styleWith(styles: {paint: object; layout: object}[]) {
  return {
    version: 8,
    glyphs: 'https://example.com/{fontstack}/{range}.pbf',
    sources: {
      shapes: {type: 'geojson', data: ALL_FLOOR_LABEL_POINTS, lineMetrics: true},
      tiles: {type: 'vector', url: 'mapbox://example.tiles'},
    },
    layers: styles.map(({paint, layout}, i) => ({
      id: `${layers[i].id} ${i}`,
      type: layers[i].type,
      source: layers[i].sourceLayer ? 'tiles' : 'shapes',
      ...(layers[i].sourceLayer && {'source-layer': layers[i].sourceLayer}),
      ...(layers[i].filter && {filter: layers[i].filter}),
      paint,
      layout,
    })),
  };
}

function messages(faults: readonly {message: string}[]) {
  return faults.map(({message}) => message);
}
