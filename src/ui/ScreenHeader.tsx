import type {NativeStackHeaderProps} from '@react-navigation/native-stack';
import {ChevronLeft} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from './buttonEdge';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY, WHITE} from './colorTokens';
import {PillButton} from './PillButton';
import {FONT_FAMILY, FONT_SIZE_HEADLINE} from './typography';

/** The header of both apps' stacks: back button, title pill, and what the screen adds at the right. */
export function ScreenHeader({
  navigation,
  options,
  route,
  back,
}: Pick<NativeStackHeaderProps, 'navigation' | 'options' | 'route' | 'back'>) {
  const {top} = useSafeAreaInsets();
  const canGoBack = back !== undefined;
  const handleBack = () => navigation.goBack();

  return (
    <View style={[styles.header, {paddingTop: top + 8}]}>
      {canGoBack && (
        <PillButton label="Back" onPress={handleBack} style={styles.backButton}>
          <ChevronLeft size={24} color="#000000" />
        </PillButton>
      )}
      <View style={styles.titlePill}>
        {/* Its one line would lose words to a larger size. */}
        <Text
          accessibilityRole="header"
          numberOfLines={1}
          maxFontSizeMultiplier={1.3}
          style={styles.title}
        >
          {options.title ?? route.name}
        </Text>
      </View>
      {options.headerRight && (
        <View style={styles.rightSlot}>{options.headerRight({canGoBack})}</View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingBottom: 8,
    backgroundColor: WHITE,
  },
  backButton: {width: 44, height: 44, backgroundColor: SURFACE},
  titlePill: {
    flexShrink: 1,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: 999,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    backgroundColor: BRAND_YELLOW,
  },
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  rightSlot: {marginLeft: 'auto'},
});
