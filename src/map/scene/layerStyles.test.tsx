// @vitest-environment jsdom

import {readFileSync} from 'node:fs';
import {validate as validateForPhone} from '@mapbox/mapbox-gl-style-spec';
import {validateStyleMin as validateForBrowser} from '@maplibre/maplibre-gl-style-spec';
import {render} from '@testing-library/react';
import type {ReactNode} from 'react';
import {beforeEach, expect, test, vi} from 'vitest';
import {findFloor} from '../../building/floors';
import {BASE_STYLE} from '../kit/baseStyle';
import {browserStyle, splitStyle, trimmedLinePaint} from '../kit/browserStyle';
import {phoneStyle} from '../kit/phoneStyle';
import type {LayerProps, SourceProps} from '../kit/types';
import {CampusMask} from './CampusMask';
import {ElevatedLabels} from './ElevatedLabels';
import {FloorLayers2D} from './FloorLayers2D';
import {FloorLayers3D} from './FloorLayers3D';
import {FloorTileLayers2D} from './FloorTileLayers2D';
import {FloorTileLayers3D} from './FloorTileLayers3D';
import {ALL_FLOOR_LABEL_POINTS} from './floorLabelPoints';
import {LAYER_ORDER} from './layerOrder';
import {PoiSymbolLayer} from './PoiSymbolLayer';

const layers: LayerProps[] = [];
vi.mock('../kit/Layer', () => ({
  Layer: (layer: LayerProps) => {
    layers.push(layer);
    return null;
  },
}));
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

const SCENES: Record<string, (areNamesFlat: boolean) => ReactNode> = {
  'the campus mask': () => <CampusMask />,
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

  const forBrowser = layers.map(({type, style}) => browserStyle(type, style));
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
  expect(messages(validateForBrowser(BASE_STYLE))).toEqual([]);
});

test('a line that is drawn in part keeps to the style specification', () => {
  layers.push({id: 'line', type: 'line', style: {}});
  const paint = trimmedLinePaint({'line-color': '#111111', 'line-dasharray': [2, 3]}, 0.4);
  expect(messages(validateForBrowser(styleWith([{paint, layout: {}}]) as never))).toEqual([]);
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
