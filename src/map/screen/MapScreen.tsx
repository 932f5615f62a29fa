import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {useRef} from 'react';
import {ActivityIndicator, View} from 'react-native';
import Animated, {FadeOut} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {UserStackParams} from '../../routes';
import {
  MAP_LOADING_FADE_DURATION,
  MAP_LOADING_SPINNER_COLOR,
  styles,
} from '../../ui/mapLoadingStyles';
import {MapBackButton} from '../controls/MapBackButton';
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

const fadeOut = FadeOut.duration(MAP_LOADING_FADE_DURATION);

/** The student map. */
export function MapScreen() {
  const {params} = useRoute<RouteProp<UserStackParams, 'Map'>>();
  const navigation = useNavigation();
  const {top} = useSafeAreaInsets();
  const mapHandle = useRef<MapHandle>(null);
  const map = useMapRules(mapHandle);
  const {isMapReady, setIsMapReady} = useMapLoading();
  const permission = useLocationPermission();
  const isMapViewMounted = useMapRequests(map, permission, params);
  useLeavingHeld(map);

  return (
    <View style={styles.container}>
      {isMapViewMounted && (
        <MapScene map={map} mapHandle={mapHandle} onReady={() => setIsMapReady(true)} />
      )}
      <MapControls map={map} permission={permission} isMapReady={isMapReady} />
      <MapSheets map={map} permission={permission} isMapReady={isMapReady} />
      {!isMapReady && (
        <Animated.View exiting={fadeOut} style={styles.mapLoadingOverlay}>
          <ActivityIndicator
            size="large"
            color={MAP_LOADING_SPINNER_COLOR}
            accessibilityLabel="Loading the map"
          />
        </Animated.View>
      )}
      <MapBackButton top={topRowTop(top)} onPress={navigation.goBack} />
    </View>
  );
}
