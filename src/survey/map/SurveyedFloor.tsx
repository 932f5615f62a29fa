import {memo} from 'react';
import type {Floor} from '../../building/floors';
import {FloorLayers2D} from '../../map/scene/floors/FloorLayers2D';
import type {Halo} from '../../map/scene/user/userHalo';

type Props = {floor: Floor; userHalo?: Halo | null; onTap: () => void};

/** A floor without anything that is led to. It redraws alone, while points and scans come and go. */
export const SurveyedFloor = memo(({floor, userHalo, onTap}: Props) => (
  <FloorLayers2D
    activeFloor={floor}
    areNamesFlat
    selectedRoomName=""
    destinationName=""
    onTapRoomArea={onTap}
    route={null}
    isRouting={false}
    alternativeRoute={null}
    isGraphShown={false}
    isRouteLayerShown={false}
    userHalo={userHalo}
  />
));
