import {expect, test} from '@jest/globals';
import {LineLayer, ShapeSource} from '@rnmapbox/maps';
import {act, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {Layer, type LayerStyle} from '../src/map/kit/Layer';
import {createLayerAnchors} from '../src/map/kit/phone/phoneLayerAnchors';
import {LayerAnchorsContext} from '../src/map/kit/phone/phoneMap';
import {Source, type SourceHandle} from '../src/map/kit/Source';

const anchors = createLayerAnchors(['route']);
const source = createRef<SourceHandle>();

const scene = (style: LayerStyle) => (
  <LayerAnchorsContext value={anchors}>
    <Source ref={source} id="route" hasLineMetrics>
      <Layer id="route" type="line" style={style} />
    </Source>
  </LayerAnchorsContext>
);
const shownLayer = () => screen.UNSAFE_getByType(LineLayer);
const trimOffset = () => shownLayer().props.style.lineTrimOffset;

test("nothing of an earlier look stays on Android's layers, which keep what isn't named", () => {
  render(scene({'line-width': 5, 'line-opacity': 0.4}));
  act(() => source.current?.setShownFraction(0));
  expect(trimOffset()).toEqual([0, 1]);
  act(() => source.current?.setShownFraction(1));
  expect(trimOffset()).toEqual([0, 0]);

  const before = shownLayer().instance;
  screen.rerender(scene({'line-width': 6, 'line-opacity': 0.4}));
  expect(shownLayer().instance).toBe(before);
  screen.rerender(scene({'line-width': 5}));
  expect(shownLayer().instance).not.toBe(before);
});

test('a source that no longer takes presses keeps its hitbox: Android crashes without', () => {
  const hitbox = () => screen.UNSAFE_getByType(ShapeSource).props.hitbox;
  render(<Source id="rooms" onPress={() => {}} />);
  const before = hitbox();
  screen.rerender(<Source id="rooms" />);
  expect(hitbox()).toEqual(before);
});

test('while a map loads, no layer waits for one that has left', () => {
  const loading = createLayerAnchors(['names', 'dot', 'pins']);
  const map = (isDotShown: boolean) => (
    <LayerAnchorsContext value={loading}>
      <Source id="pins">
        <Layer id="pins" type="line" style={{}} />
        {isDotShown && <Layer id="dot" type="line" style={{}} />}
        <Layer id="names" type="line" style={{}} />
      </Source>
    </LayerAnchorsContext>
  );
  const places = () =>
    screen.UNSAFE_getAllByType(LineLayer).map(({props}) => [props.id, props.belowLayerID]);

  render(map(true));
  expect(places()).toEqual([
    ['pins', undefined],
    ['dot', 'pins'],
    ['names', 'dot'],
  ]);
  screen.rerender(map(false));
  expect(places()).toEqual([
    ['pins', undefined],
    ['names', 'pins'],
  ]);
});
