import {jest} from '@jest/globals';
import {
  type ComponentType,
  createContext,
  useContext,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {createLayerPile} from './layerPile';
import {type Properties, setProperties} from './mapSetters';

type NativeView = ComponentType<Properties>;
type ViewRegistry = {get(name: string): NativeView};

const standIns = jest.requireActual<ViewRegistry>(
  '@react-native/jest-preset/jest/mocks/NativeComponentRegistry',
);

/** React Native's stand-ins for native views; those of the map refuse what Android can't take. */
export const viewRegistry: ViewRegistry = {
  ...standIns,
  get(name) {
    const View = standIns.get(name);
    if (!name.startsWith('RNMBX')) return View;
    const StrictView = strictView(name, View);
    if (name === 'RNMBXMapView') return mapView(StrictView);
    return name.endsWith('Layer') ? layerView(StrictView) : StrictView;
  },
};

const strictView = (name: string, View: NativeView) =>
  function StrictView(properties: Properties) {
    const before = useRef<Properties>({});
    useLayoutEffect(() => {
      setProperties(name, before.current, properties);
      before.current = properties;
    });
    return <View {...properties} />;
  };

const LayerPileContext = createContext(createLayerPile());

const mapView = (View: NativeView) =>
  function MapView(properties: Properties) {
    const [layerPile] = useState(createLayerPile);
    return (
      <LayerPileContext value={layerPile}>
        <View {...properties} layerPile={layerPile} />
      </LayerPileContext>
    );
  };

const layerView = (View: NativeView) =>
  function Layer(properties: Properties) {
    const pile = useContext(LayerPileContext);
    const {id, belowLayerID: below, existing} = properties as {[name: string]: string | undefined};
    useLayoutEffect(() => {
      // The base map brings it along.
      if (id === undefined || existing) return;
      pile.add({id, below});
      return () => pile.remove(id);
    }, [pile, id, below, existing]);
    return <View {...properties} />;
  };
