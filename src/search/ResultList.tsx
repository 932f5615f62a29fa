import {useLayoutEffect, useRef} from 'react';
import {Pressable, SectionList, StyleSheet, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {tapFeedback} from '../base/preferences';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../ui/colorTokens';
import {enterAnimation} from '../ui/enterAnimation';
import {FONT_FAMILY, FONT_SIZE_SECONDARY, SECONDARY_TEXT_COLOR} from '../ui/typography';
import {type ResultSection, resultDetail, resultSections} from './resultSections';
import type {SearchResult} from './roomSearch';
import {CARD_RADIUS, searchListStyles} from './searchListStyles';

/** Rows farther down appear at once: nobody waits for them to come in one after the other. */
const ANIMATED_ROW_LIMIT = 14;

const entering = (position: number) =>
  position < ANIMATED_ROW_LIMIT ? enterAnimation(position) : undefined;

type Props = {
  results: SearchResult[];
  bottomSpace: number;
  onSelect: (result: SearchResult) => void;
};

/** The found rooms, floor by floor. */
export function ResultList({results, bottomSpace, onSelect}: Props) {
  const list = useRef<SectionList<SearchResult, ResultSection>>(null);
  // Other results start with the best one, however far the earlier ones were scrolled.
  // biome-ignore lint/correctness/useExhaustiveDependencies: results are what it waits for
  useLayoutEffect(() => {
    list.current?.getScrollResponder()?.scrollTo({y: 0, animated: false});
  }, [results]);
  return (
    <SectionList
      ref={list}
      sections={resultSections(results)}
      keyExtractor={({room}) => room.id}
      stickySectionHeadersEnabled={false}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[searchListStyles.list, {paddingBottom: bottomSpace}]}
      renderSectionHeader={({section: {level, firstRow, data}}) => (
        <Animated.View entering={entering(firstRow)}>
          <Text accessibilityRole="header" style={searchListStyles.title}>
            Floor {level}
            <Text style={styles.count}> · {data.length}</Text>
          </Text>
        </Animated.View>
      )}
      renderSectionFooter={() => <View style={styles.gap} />}
      renderItem={({item, index, section: {firstRow, data}}) => (
        <Animated.View
          entering={entering(firstRow + index)}
          style={[
            styles.rowClip,
            index === 0 && styles.firstRow,
            index === data.length - 1 && styles.lastRow,
          ]}
        >
          <ResultRow result={item} isDivided={index > 0} onSelect={onSelect} />
        </Animated.View>
      )}
    />
  );
}

type RowProps = {
  result: SearchResult;
  isDivided: boolean;
  onSelect: (result: SearchResult) => void;
};

const ResultRow = ({result, isDivided, onSelect}: RowProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={`${result.label}, floor ${result.room.level}`}
    android_ripple={{color: BRAND_YELLOW}}
    onPress={() => {
      tapFeedback();
      onSelect(result);
    }}
    style={({pressed}) => [
      searchListStyles.row,
      isDivided && searchListStyles.divided,
      pressed && searchListStyles.pressed,
    ]}
  >
    <View style={styles.badge}>
      <Text allowFontScaling={false} style={styles.level}>
        {result.room.level}
      </Text>
    </View>
    <View style={styles.texts}>
      <Text style={[searchListStyles.name, styles.name]}>{result.label}</Text>
      <Text numberOfLines={1} style={searchListStyles.detail}>
        {resultDetail(result)}
      </Text>
    </View>
  </Pressable>
);

const BADGE_SIZE = 36;

const styles = StyleSheet.create({
  count: {fontWeight: '400', color: SECONDARY_TEXT_COLOR},
  gap: {height: 16},
  rowClip: {overflow: 'hidden', backgroundColor: SURFACE},
  firstRow: {borderTopLeftRadius: CARD_RADIUS, borderTopRightRadius: CARD_RADIUS},
  lastRow: {borderBottomLeftRadius: CARD_RADIUS, borderBottomRightRadius: CARD_RADIUS},
  badge: {
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE_SIZE / 2,
    backgroundColor: BRAND_YELLOW,
  },
  level: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  texts: {flex: 1, gap: 2},
  name: {flex: 0},
});
