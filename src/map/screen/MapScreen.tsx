import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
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
import {MapControls} from './MapControls';
import {MapScene} from './MapScene';
import {MapSheets} from './MapSheets';
import {useLeavingHeld} from './useLeavingHeld';
import {useMapRequests} from './useMapRequests';
import {useMapScreen} from './useMapScreen';

const fadeOut = FadeOut.duration(MAP_LOADING_FADE_DURATION);

/** The student map. */
export function MapScreen() {
  const {params} = useRoute<RouteProp<UserStackParams, 'Map'>>();
  const navigation = useNavigation();
  const {top} = useSafeAreaInsets();
  const map = useMapScreen();
  const isMapViewMounted = useMapRequests(map, params);
  useLeavingHeld(map);

  return (
    <View style={styles.container}>
      {isMapViewMounted && <MapScene map={map} />}
      <MapControls map={map} />
      <MapSheets map={map} />
      {!map.loading.isMapReady && (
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
