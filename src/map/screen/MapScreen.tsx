/*
 * Puts the map screen together: the scene, the controls, the sheets, the loading cover and the
 * back button. One map rules object, made here around the ref to the map view, is handed to the
 * scene, controls and sheets, which meet through its stores rather than through props. The scene
 * mounts when the requests hook allows it, and its first full rendering marks the map as ready.
 */
import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {useRef} from 'react';
import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {UserStackParams} from '../../routes';
import {styles} from '../../ui/mapLoadingStyles';
import {MapBackButton} from '../controls/MapBackButton';
import {MapLoadingCover} from '../controls/MapLoadingCover';
import {topRowTop} from '../controls/mapControlLayout';
import {useLocationPermission} from '../controls/useLocationPermission';
import {useMapLoading} from '../controls/useMapLoading';
import type {MapHandle} from '../kit/MapView';
import {MapControls} from './MapControls';
import {MapScene} from './MapScene';
import {MapSheets} from './MapSheets';
import {useLeavingHeld} from './useLeavingHeld';
import {useMapRequests} from './useMapRequests';
import {useMapRules} from './useMapRules';

/** The student map. */
export function MapScreen() {
  const {params} = useRoute<RouteProp<UserStackParams, 'Map'>>();
  const navigation = useNavigation();
  const {top} = useSafeAreaInsets();
  // Empty until the scene mounts the map view. The rules receive the ref itself rather than its
  // value, so they can be created before there is a map.
  const mapHandle = useRef<MapHandle>(null);
  const map = useMapRules(mapHandle);
  const {isMapReady, setIsMapReady} = useMapLoading();
  const permission = useLocationPermission();
  // Takes the rules, the permission and the navigation parameters, and answers whether the map
  // view may mount. Until it does, onReady cannot come, so the loading cover stays.
  const isMapViewMounted = useMapRequests(map, permission, params);
  useLeavingHeld(map);

  // Later siblings are drawn over earlier ones. The back button comes after the cover, so the user
  // can leave while the map is still loading.
  return (
    <View style={styles.container}>
      {isMapViewMounted && (
        <MapScene map={map} mapHandle={mapHandle} onReady={() => setIsMapReady(true)} />
      )}
      <MapControls map={map} permission={permission} isMapReady={isMapReady} />
      <MapSheets map={map} permission={permission} isMapReady={isMapReady} />
      {!isMapReady && <MapLoadingCover />}
      <MapBackButton top={topRowTop(top)} onPress={navigation.goBack} />
    </View>
  );
}
