import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import Animated, {FadeOut} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {UserStackParams} from '../routes';
import {AboveKeyboard} from '../ui/AboveKeyboard';
import {BRAND_YELLOW, WHITE} from '../ui/colorTokens';
import {EmptyStateMessage} from '../ui/EmptyStateMessage';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../ui/emptyStateStyles';
import {SearchNotFound} from '../ui/illustrations/SearchNotFound';
import {MAP_LOADING_FADE_DURATION, MAP_LOADING_SPINNER_COLOR} from '../ui/mapLoadingStyles';
import {getAboveTabBarBottom} from '../ui/tab-bar/tabBarGeometry';
import {BrowseList} from './BrowseList';
import {ResultList} from './ResultList';
import {addRecentSearch, clearRecentSearches, getRecentSearches} from './recentSearches';
import type {SearchResult} from './roomSearch';
import {SearchField} from './SearchField';
import {useRoomQuery} from './useRoomQuery';

const fadeOut = FadeOut.duration(MAP_LOADING_FADE_DURATION);

/** Finds rooms by name, number or kind, and opens the map on the one that is picked. */
export function SearchScreen() {
  const {top, bottom, left, right} = useSafeAreaInsets();
  const navigation = useNavigation<NativeStackNavigationProp<UserStackParams>>();
  const {text, changeText, browse, results, isWaiting} = useRoomQuery();
  const [recentSearches, setRecentSearches] = useState(getRecentSearches);

  const openMap = (roomName: string, level: number) =>
    navigation.navigate('Map', {roomName, level, searchedAt: Date.now()});

  const handleSelect = (result: SearchResult) => {
    addRecentSearch(result);
    setRecentSearches(getRecentSearches());
    openMap(result.room.name, result.room.level);
  };
  const handleClearRecent = () => {
    clearRecentSearches();
    setRecentSearches([]);
  };

  const bottomSpace = getAboveTabBarBottom(bottom);
  const isBlank = text.trim() === '';
  return (
    <View
      style={[
        styles.screen,
        {paddingTop: Math.max(top + 8, 16), paddingLeft: left, paddingRight: right},
      ]}
    >
      <SearchField text={text} onChangeText={changeText} />
      <AboveKeyboard>
        {isBlank ? (
          <BrowseList
            recentSearches={recentSearches}
            bottomSpace={bottomSpace}
            onBrowse={browse}
            onSelectRecent={({roomName, level}) => openMap(roomName, level)}
            onClearRecent={handleClearRecent}
          />
        ) : results.length > 0 ? (
          <ResultList results={results} bottomSpace={bottomSpace} onSelect={handleSelect} />
        ) : (
          !isWaiting && <EmptyState query={text} bottomSpace={bottomSpace} />
        )}
        {!isBlank && isWaiting && (
          <Animated.View exiting={fadeOut} style={styles.waiting}>
            <ActivityIndicator
              size="large"
              color={MAP_LOADING_SPINNER_COLOR}
              accessibilityLabel="Searching"
            />
          </Animated.View>
        )}
      </AboveKeyboard>
    </View>
  );
}

const EmptyState = ({query, bottomSpace}: {query: string; bottomSpace: number}) => (
  <View style={[styles.empty, {paddingBottom: bottomSpace}]}>
    <EmptyStateMessage
      illustration={
        <SearchNotFound height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />
      }
      title={`No matches for “${query}”`}
    />
  </View>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  waiting: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: WHITE,
  },
  empty: {flex: 1},
});
