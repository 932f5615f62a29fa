import type {ReactNode} from 'react';
import {Pressable, type PressableProps, StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../colorTokens';
import {HAS_RIPPLES} from '../ripples';
import {FONT_FAMILY, FONT_SIZE_HEADLINE} from '../typography';

/** A titled card of rows. */
export function CardSection({title, children}: {title: string; children: ReactNode}) {
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <RowGroup>{children}</RowGroup>
    </View>
  );
}

/** Rows in one rounded card, which clips what a press draws on them. */
export const RowGroup = ({children}: {children: ReactNode}) => (
  <View style={styles.card}>{children}</View>
);

/** A row of a card, as high as a thumb needs. */
export function CardRow({children, ...props}: PressableProps & {children: ReactNode}) {
  return (
    <Pressable
      accessibilityRole="button"
      android_ripple={{color: BRAND_YELLOW}}
      style={({pressed}) => [styles.row, !HAS_RIPPLES && pressed && styles.pressedRow]}
      {...props}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  section: {gap: 8},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  card: {borderRadius: 16, backgroundColor: SURFACE, overflow: 'hidden'},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingVertical: 12,
    paddingHorizontal: 16,
    // The card clips a focus ring drawn outside.
    outlineOffset: -3,
  },
  pressedRow: {backgroundColor: BRAND_YELLOW},
});
