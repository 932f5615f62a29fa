import {History} from 'lucide-react-native';
import {Pressable, ScrollView, StyleSheet, Text, View} from 'react-native';
import {tapFeedback} from '../base/preferences';
import {PoiIconBadge} from '../map/scene/rooms/PoiIcons';
import {POI_BADGE_GLYPH_COLOR} from '../map/scene/rooms/poiStyle';
import {TEXT_PRIMARY, WHITE} from '../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_SECONDARY, SECONDARY_TEXT_COLOR} from '../ui/typography';
import type {RecentSearch} from './recentSearches';
import {searchListStyles} from './searchListStyles';
import {BROWSE_CATEGORIES} from './searchVocabulary';

type Props = {
  recentSearches: RecentSearch[];
  bottomSpace: number;
  onBrowse: (label: string) => void;
  onSelectRecent: (search: RecentSearch) => void;
  onClearRecent: () => void;
};

/** What to look for when nothing is typed yet. */
export const BrowseList = ({
  recentSearches,
  bottomSpace,
  onBrowse,
  onSelectRecent,
  onClearRecent,
}: Props) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    contentContainerStyle={[searchListStyles.list, {paddingBottom: bottomSpace}]}
  >
    <Text accessibilityRole="header" style={searchListStyles.title}>
      Browse
    </Text>
    <View style={styles.chips}>
      {BROWSE_CATEGORIES.map(({label, category}) => (
        <Press key={label} onPress={() => onBrowse(label)} style={styles.chip}>
          <PoiIconBadge
            category={category}
            size={26}
            badgeColor={WHITE}
            iconColor={POI_BADGE_GLYPH_COLOR}
            showBorder={false}
          />
          <Text style={styles.chipLabel}>{label}</Text>
        </Press>
      ))}
    </View>
    {recentSearches.length > 0 && (
      <>
        <View style={styles.recentHead}>
          <Text accessibilityRole="header" style={searchListStyles.title}>
            Recent
          </Text>
          <Press onPress={onClearRecent} style={styles.clear}>
            <Text style={styles.clearLabel}>Clear</Text>
          </Press>
        </View>
        <View style={searchListStyles.card}>
          {recentSearches.map((search, index) => (
            <Press
              key={search.roomName}
              onPress={() => onSelectRecent(search)}
              style={[searchListStyles.row, index > 0 && searchListStyles.divided]}
            >
              <History size={20} color={SECONDARY_TEXT_COLOR} />
              <Text style={searchListStyles.name}>{search.label}</Text>
              <Text style={searchListStyles.detail}>Floor {search.level}</Text>
            </Press>
          ))}
        </View>
      </>
    )}
  </ScrollView>
);

type PressProps = {
  onPress: () => void;
  style: React.ComponentProps<typeof View>['style'];
  children: React.ReactNode;
};

const Press = ({onPress, style, children}: PressProps) => (
  <Pressable
    accessibilityRole="button"
    onPress={() => {
      tapFeedback();
      onPress();
    }}
    style={({pressed}) => [style, pressed && searchListStyles.pressed]}
  >
    {children}
  </Pressable>
);

const styles = StyleSheet.create({
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 24},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingLeft: 9,
    paddingRight: 16,
    borderRadius: 22,
    backgroundColor: searchListStyles.card.backgroundColor,
  },
  chipLabel: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  recentHead: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  clear: {minHeight: 44, justifyContent: 'center', paddingHorizontal: 8, marginRight: -8},
  clearLabel: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: SECONDARY_TEXT_COLOR,
  },
});
