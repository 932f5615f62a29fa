import {expect, jest, test} from '@jest/globals';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {NativeModules} from 'react-native';
import {type MapHandle, MapView} from '../src/map/kit/MapView';
import {layOutMap, nativeMap} from './hands';

const START = {centerCoordinate: [1, 2], zoomLevel: 18, pitch: 0, heading: 0};
const LIMITS = {minZoom: 16, maxZoom: 22, southWest: [0, 0], northEast: [3, 3]};

test('a map opens where it was asked to look before it had a size, and tells when it rests', async () => {
  jest.useFakeTimers();
  const map = createRef<MapHandle>();
  const onIdle = jest.fn();
  render(
    <MapView
      ref={map}
      initialCamera={START}
      limits={LIMITS}
      layerOrder={[]}
      groundStyle={{version: 8, sources: {}, layers: []}}
      onIdle={onIdle}
    />,
  );
  act(() => map.current?.moveCamera({centerCoordinate: [2, 2], animationDuration: 500}));
  await layOutMap();
  const {defaultStop} = screen.UNSAFE_getByType('RNMBXCamera' as never).props;
  expect(defaultStop).toMatchObject({zoom: 18, duration: 0});
  expect(JSON.parse(defaultStop.centerCoordinate).geometry.coordinates).toEqual([2, 2]);

  fireEvent(nativeMap(), 'cameraChanged', {
    nativeEvent: {
      payload: {
        properties: {center: [2, 2], zoom: 19, pitch: 0, heading: 0},
        gestures: {isGestureActive: true},
      },
    },
  });
  expect(onIdle).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1000));
  expect(onIdle).toHaveBeenCalledTimes(1);
});

test('the map library is told to report nothing, before it gets the key to report with', () => {
  const {setTelemetryEnabled, setAccessToken} = NativeModules.RNMBXModule;
  expect(setTelemetryEnabled.mock.calls).toEqual([[false]]);
  const [[off], [key]] = [setTelemetryEnabled, setAccessToken].map(
    ({mock}) => mock.invocationCallOrder,
  );
  expect(off).toBeLessThan(key);
});
