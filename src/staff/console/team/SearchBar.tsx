import {Search, X} from 'lucide-react-native';
import {ActivityIndicator, Pressable, StyleSheet, TextInput, View} from 'react-native';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from '../../../ui/buttonEdge';
import {SURFACE, TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../../ui/typography';

const SEARCH_ICON_SIZE = 20;
const CLEAR_ICON_SIZE = 16;

type Props = {search: string; isSearching: boolean; onChange: (search: string) => void};

export const SearchBar = ({search, isSearching, onChange}: Props) => (
  <View style={styles.bar}>
    <Search size={SEARCH_ICON_SIZE} color={SECONDARY_TEXT_COLOR} />
    <TextInput
      value={search}
      onChangeText={onChange}
      placeholder="Name or email"
      placeholderTextColor={SECONDARY_TEXT_COLOR}
      accessibilityLabel="Search people"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="off"
      returnKeyType="search"
      style={styles.field}
    />
    {isSearching && <ActivityIndicator size="small" color={TEXT_PRIMARY} />}
    {search !== '' && (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Clear search"
        hitSlop={6}
        onPress={() => onChange('')}
        style={styles.clear}
      >
        <X size={CLEAR_ICON_SIZE} color={TEXT_PRIMARY} />
      </Pressable>
    )}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    height: 50,
    paddingLeft: 16,
    paddingRight: 7,
    borderRadius: 25,
    backgroundColor: SURFACE,
  },
  field: {
    flex: 1,
    minWidth: 0,
    height: 40,
    marginLeft: -8,
    padding: 0,
    paddingHorizontal: 8,
    borderRadius: 20,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    color: TEXT_PRIMARY,
    outlineOffset: -2,
  },
  clear: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    backgroundColor: WHITE,
  },
});
