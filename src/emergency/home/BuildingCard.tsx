import {useState} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {RIPPLE_ON_DARK, WHITE} from '../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_HEADLINE} from '../../ui/typography';
import {BuildingPicture} from './BuildingPicture';

const BUILDING_NAME = 'Orvelane Bldg.';
/** Leaves room for the tab bar. */
const BOTTOM_SPACE = 130;

/** The building, as the way to its map. It fills what the rest of the screen leaves. */
export function BuildingCard({onPress}: {onPress: () => void}) {
  const [tallestHeight, setTallestHeight] = useState(0);
  return (
    <View
      style={styles.area}
      onLayout={({nativeEvent}) =>
        setTallestHeight(height => Math.max(height, nativeEvent.layout.height - BOTTOM_SPACE))
      }
    >
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Open map for ${BUILDING_NAME}`}
        android_ripple={{color: RIPPLE_ON_DARK, foreground: true}}
        onPress={onPress}
        style={styles.card}
      >
        {/* Keeps its size when the card shrinks for the banner, and is cut off at its top. */}
        <View style={[styles.picture, {height: tallestHeight || '100%'}]}>
          <BuildingPicture />
        </View>
        <View style={styles.strip}>
          <Text numberOfLines={1} style={styles.name}>
            {BUILDING_NAME}
          </Text>
        </View>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  area: {flex: 1, paddingBottom: BOTTOM_SPACE},
  card: {flex: 1, justifyContent: 'flex-end', borderRadius: 24, overflow: 'hidden'},
  picture: {position: 'absolute', left: 0, right: 0, bottom: 0},
  strip: {paddingVertical: 14, paddingHorizontal: 16, backgroundColor: 'rgba(0,0,0,0.45)'},
  name: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    fontWeight: '600',
    color: WHITE,
    textAlign: 'center',
  },
});
