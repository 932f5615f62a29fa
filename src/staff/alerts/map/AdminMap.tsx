import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {useShouldReduceMotion} from '../../../base/preferences';
import {MapLoadingCover} from '../../../map/controls/MapLoadingCover';
import {useMapLoading} from '../../../map/controls/useMapLoading';
import type {MapHandle} from '../../../map/kit/MapView';
import {CAMERA_ANIMATION_DURATION} from '../../../map/scene/cameras';
import type {AdminTabsParams} from '../../../routes';
import {styles} from '../../../ui/mapLoadingStyles';
import {currentAlertData} from '../data/adminAlertStore';
import {AdminMapBanner} from './AdminMapBanner';
import {AdminMapControls} from './AdminMapControls';
import {AdminMapScene} from './AdminMapScene';
import {AdminMapStatus} from './AdminMapStatus';
import {type AdminMapControl, alertFocusRequest, createAdminMapControl} from './adminMapControl';
import {getAlertsOnFloor, getBusiestFloorLevel} from './alertPins';

/** The building with its open alerts, one floor at a time. */
export function AdminMap() {
  const mapHandle = useRef<MapHandle>(null);
  const map = useMapControl(mapHandle);
  const {isMapReady, setIsMapReady} = useMapLoading(true);
  useAlertFocus(map, isMapReady);
  return (
    <View style={styles.container}>
      <AdminMapScene map={map} mapHandle={mapHandle} onReady={() => setIsMapReady(true)} />
      <AdminMapBanner map={map} />
      {isMapReady && <AdminMapControls map={map} />}
      <AdminMapStatus />
      {!isMapReady && <MapLoadingCover />}
    </View>
  );
}

function useMapControl(mapHandle: React.RefObject<MapHandle | null>): AdminMapControl {
  const isMotionReduced = useRef(false);
  isMotionReduced.current = useShouldReduceMotion();
  const [map] = useState(() =>
    createAdminMapControl(getBusiestFloorLevel(currentAlertData()), move =>
      mapHandle.current?.moveCamera({
        ...move,
        animationDuration: isMotionReduced.current ? 0 : CAMERA_ANIMATION_DURATION,
      }),
    ),
  );
  return map;
}

/** Turns to the alert that another screen asked for, once. */
function useAlertFocus(map: AdminMapControl, isMapReady: boolean) {
  const navigation = useNavigation();
  const {params} = useRoute<RouteProp<AdminTabsParams, 'Map'>>();
  const request = alertFocusRequest(params?.floorId, params?.alertId);
  const {level, alertId} = request ?? {};

  useEffect(() => {
    if (level === undefined || !isMapReady) return;
    const alerts = getAlertsOnFloor(currentAlertData(), String(level));
    map.focusAlert(level, alerts.find(({id}) => id === alertId) ?? null);
    navigation.setParams({floorId: undefined, alertId: undefined} as never);
  }, [map, navigation, level, alertId, isMapReady]);
}
