import type {FeatureCollection} from 'geojson';
import {memo} from 'react';
import {Layer} from '../../../map/kit/Layer';
import {Source} from '../../../map/kit/Source';
import {elevatedAlertStyle} from './alertPinStyles';
import {usePinPress} from './pressedAlert';

type Props = {
  features: FeatureCollection;
  /** Metres. */
  heightAboveGround: number;
  openAlertId: string | null;
  onSelectAlert: (alertId: string | null) => void;
};

/** The alerts of one floor, floating above it in 3D. */
export const ElevatedAlertPins = memo(function ElevatedAlertPins({
  features,
  heightAboveGround,
  openAlertId,
  onSelectAlert,
}: Props) {
  return (
    <Source
      id="elevatedAlertPins"
      data={features}
      onPress={usePinPress(heightAboveGround, onSelectAlert)}
    >
      <Layer
        id="elevatedAlertSymbols"
        type="symbol"
        style={elevatedAlertStyle(heightAboveGround, openAlertId)}
      />
    </Source>
  );
});
