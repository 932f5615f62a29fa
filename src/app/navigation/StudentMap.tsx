import {useNavigation} from '@react-navigation/native';
import {lazy, Suspense, useEffect} from 'react';
import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {keepTrying} from '../../base/keepTrying';
import {MapBackButton} from '../../map/controls/MapBackButton';
import {MapLoadingCover} from '../../map/controls/MapLoadingCover';
import {topRowTop} from '../../map/controls/mapControlLayout';
import {styles} from '../../ui/mapLoadingStyles';

/** The first screen has drawn by then, and hardly anybody has reached the map. */
const PRELOAD_MILLISECONDS = 1000;

const MapScreen = lazy(async () => ({default: (await loadMapScreen()).MapScreen}));

/** The student map. Its code and the building's shapes don't hold up the app's first screen. */
export const StudentMap = () => (
  <Suspense fallback={<MapOpening />}>
    <MapScreen />
  </Suspense>
);

/** Makes the map ready while the user looks at something else. */
export function useMapPreload(): void {
  useEffect(() => {
    const timer = setTimeout(loadMapScreen, PRELOAD_MILLISECONDS);
    return () => clearTimeout(timer);
  }, []);
}

/** A browser fetches the code; it keeps trying where the network is bad. */
const loadMapScreen = () => keepTrying(() => import('../../map/screen/MapScreen'));

/** Looks as the map itself does until it has drawn. */
function MapOpening() {
  const navigation = useNavigation();
  const {top} = useSafeAreaInsets();
  return (
    <View style={styles.container}>
      <MapLoadingCover isFading={false} />
      <MapBackButton top={topRowTop(top)} onPress={navigation.goBack} />
    </View>
  );
}
