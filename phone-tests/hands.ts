import {expect} from '@jest/globals';
import {MapView} from '@rnmapbox/maps';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {LAYER_ORDER} from '../src/map/scene/layerOrder';
import {findLabelPoint} from '../src/map/scene/rooms/floorLabelPoints';
import type {LayerPile} from './android/layerPile';

// What people do with the app, and what the phone does meanwhile.

/** The button that was drawn last: that of the sheet on top. */
export async function press(name: string | RegExp) {
  const buttons = await screen.findAllByRole('button', {name});
  fireEvent.press(buttons[buttons.length - 1]);
}

/** Buttons of an emergency overlook a finger that was there before them. */
export const pressUntil = (name: string, isDone: () => unknown) =>
  waitFor(() => {
    const button = screen.queryByRole('button', {name});
    if (button) fireEvent.press(button);
    isDone();
  });

export const nativeMap = () => screen.UNSAFE_getByType('RNMBXMapView' as never);
const layerPile = (): LayerPile => nativeMap().props.layerPile;

/** The map library draws nothing before it knows its size, which only a phone tells. */
export async function layOutMap() {
  const [, frame] = (await waitFor(() => screen.UNSAFE_getByType(MapView))).findAll(() => true);
  fireEvent(frame, 'layout', {nativeEvent: {layout: {width: 400, height: 800}}});
}

/** The map has fetched its style, and draws. */
export async function drawMap() {
  act(() => layerPile().load());
  for (const type of ['DidFinishLoadingStyle', 'DidFinishLoadingMap']) {
    fireEvent(nativeMap(), 'mapChange', {nativeEvent: {type, payload: {}}});
  }
  await waitFor(() => expect(screen.queryByLabelText('Loading the map')).toBeNull());
}

export function expectAllLayersInPlace() {
  const {shown, missing} = layerPile();
  expect(missing()).toEqual([]);
  expect(shown).toEqual(LAYER_ORDER.filter(id => shown.includes(id)));
}

export async function tapRoom(name: string, level: number) {
  await press(`Floor ${level}`);
  const room = findLabelPoint(level, name)!;
  const [longitude, latitude] = room.geometry.coordinates;
  const labels = screen
    .UNSAFE_getAllByType('RNMBXShapeSource' as never)
    .find(({props}) => props.id === 'roomLabels')!;
  fireEvent(labels, 'mapboxShapeSourcePress', {
    nativeEvent: {payload: {features: [room], coordinates: {longitude, latitude}}},
  });
}
