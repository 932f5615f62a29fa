import {Search, X} from 'lucide-react-native';
import {Pressable, StyleSheet, TextInput, View} from 'react-native';
import {tapFeedback} from '../base/preferences';
import {SURFACE, TEXT_PRIMARY} from '../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../ui/typography';
import {MAX_QUERY_LENGTH} from './roomSearch';

type Props = {text: string; onChangeText: (text: string) => void};

export const SearchField = ({text, onChangeText}: Props) => (
  <View style={styles.field}>
    <Search size={20} color={SECONDARY_TEXT_COLOR} />
    <TextInput
      value={text}
      onChangeText={onChangeText}
      placeholder="Room, office or exit"
      placeholderTextColor={SECONDARY_TEXT_COLOR}
      accessibilityLabel="Search rooms"
      maxLength={MAX_QUERY_LENGTH}
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="off"
      returnKeyType="search"
      style={styles.input}
    />
    {text !== '' && (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Clear search"
        onPress={() => {
          tapFeedback();
          onChangeText('');
        }}
        style={styles.clear}
      >
        <View style={styles.clearDisc}>
          <X size={14} color={TEXT_PRIMARY} />
        </View>
      </Pressable>
    )}
  </View>
);

const HEIGHT = 48;

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    height: HEIGHT,
    marginHorizontal: 16,
    marginBottom: 8,
    paddingLeft: 16,
    borderRadius: HEIGHT / 2,
    backgroundColor: SURFACE,
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: 40,
    marginLeft: -8,
    paddingVertical: 0,
    paddingHorizontal: 12,
    borderRadius: 20,
    outlineOffset: -2,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    color: TEXT_PRIMARY,
  },
  clear: {width: HEIGHT, height: HEIGHT, alignItems: 'center', justifyContent: 'center'},
  clearDisc: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#D9D9DE',
  },
});
