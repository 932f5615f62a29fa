/*
 * Puts the campus focus on the map: the veil with its soft edge, and the labels of the base map.
 * Both components only pass flags on; the shape, styles and layer ids come from campusFocus and
 * groundStyle.
 */
import {BaseLayers} from '../../kit/BaseLayers';
import {Layer} from '../../kit/Layer';
import {Source} from '../../kit/Source';
import {
  CAMPUS_DIM_SHAPE,
  type CampusFocusState,
  campusDimStyle,
  campusFadeStyle,
} from './campusFocus';
import {STREET_LABEL_LAYER_IDS} from './groundStyle';

/** Veils everything outside the campus. */
export function CampusDimLayer({
  isDimShown,
  isFadeShown,
}: Pick<CampusFocusState, 'isDimShown' | 'isFadeShown'>) {
  // Both layers stay mounted and their styles switch the visibility. The fill needs isFadeShown as
  // well, because it then takes the fade's colour, and the blurred line runs into a veil of the
  // same colour.
  return (
    <Source id="campusDim" data={CAMPUS_DIM_SHAPE}>
      <Layer id="campusDimFill" type="fill" style={campusDimStyle(isDimShown, isFadeShown)} />
      <Layer id="campusFadeLine" type="line" style={campusFadeStyle(isFadeShown)} />
    </Source>
  );
}

/** The names of streets and places that the base map brings along. */
export function StreetLabelLayers({areLabelsHidden}: {areLabelsHidden: boolean}) {
  return <BaseLayers ids={STREET_LABEL_LAYER_IDS} isVisible={!areLabelsHidden} />;
}
