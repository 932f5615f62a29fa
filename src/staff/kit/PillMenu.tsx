import {Check, ChevronDown, ChevronUp} from 'lucide-react-native';
import type {ReactNode} from 'react';
import {Platform, Pressable, ScrollView, StyleSheet, Text, View} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import {RIPPLE_ON_DARK, RIPPLE_ON_LIGHT, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {DIVIDER} from '../../ui/divider';
import {PillButton} from '../../ui/PillButton';
import {HAS_RIPPLES} from '../../ui/ripples';
import {FONT_FAMILY, FONT_SIZE_BODY, FONT_SIZE_SECONDARY} from '../../ui/typography';

const MENU_ICON_SIZE = 18;

type Props<Id extends string> = {
  options: readonly {id: Id; label: string}[];
  selectedId: Id | null | undefined;
  /** On the pill while nothing is selected. */
  emptyLabel: string;
  isOpen: boolean;
  onToggle: () => void;
  /** The caller closes the menu. */
  onPick: (id: Id) => void;
  /** What stands below the pill and fills the height. The list lies over it, and scrolls there. */
  children?: ReactNode;
};

/**
 * A pill that opens a list of choices. Without `children`, the list reaches out of the menu: the
 * screen has to scroll, and the block that holds the menu needs a `zIndex` above its later siblings.
 */
export function PillMenu<Id extends string>({
  options,
  selectedId,
  emptyLabel,
  isOpen,
  onToggle,
  onPick,
  children,
}: Props<Id>) {
  const selected = options.find(({id}) => id === selectedId);
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <View style={children === undefined ? styles.menu : styles.tallMenu}>
      <PillButton
        isExpanded={isOpen}
        rippleColor={RIPPLE_ON_DARK}
        onPress={onToggle}
        style={styles.pill}
        frameStyle={styles.pillFrame}
      >
        <Text style={styles.pillLabel}>{selected?.label ?? emptyLabel}</Text>
        <Chevron size={MENU_ICON_SIZE} color={WHITE} />
      </PillButton>
      {children}
      {isOpen && (
        <View style={[styles.place, children !== undefined && styles.bounded]}>
          <View style={styles.shadow}>
            <ScrollView style={styles.panel}>
              {options.map(({id, label}, index) => (
                <Pressable
                  key={id}
                  accessibilityRole="button"
                  aria-selected={id === selectedId}
                  // Browsers know no selected buttons, only current ones.
                  {...(Platform.OS === 'web' && id === selectedId && {'aria-current': 'true'})}
                  android_ripple={{color: RIPPLE_ON_LIGHT}}
                  onPress={() => {
                    tapFeedback();
                    onPick(id);
                  }}
                  style={({pressed}) => [
                    styles.option,
                    index > 0 && styles.divided,
                    !HAS_RIPPLES && pressed && styles.pressed,
                  ]}
                >
                  <Text style={styles.optionLabel}>{label}</Text>
                  {id === selectedId && <Check size={MENU_ICON_SIZE} color={TEXT_PRIMARY} />}
                </Pressable>
              ))}
            </ScrollView>
          </View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  menu: {alignSelf: 'flex-start', zIndex: 1},
  tallMenu: {flex: 1, gap: 16},
  pillFrame: {alignSelf: 'flex-start'},
  pill: {
    flexDirection: 'row',
    gap: 6,
    minHeight: 36,
    paddingLeft: 16,
    paddingRight: 12,
    backgroundColor: TEXT_PRIMARY,
  },
  pillLabel: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: WHITE,
  },
  place: {position: 'absolute', top: 44, left: 0, pointerEvents: 'box-none'},
  bounded: {bottom: 0},
  shadow: {
    flexShrink: 1,
    minWidth: 200,
    borderRadius: 16,
    backgroundColor: WHITE,
    boxShadow: '0px 6px 20px rgba(0, 0, 0, 0.18)',
  },
  // Clips the ripples; the shadow outside would be clipped with them.
  panel: {flexGrow: 0, borderRadius: 16},
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: 16,
    outlineOffset: -3,
  },
  divided: DIVIDER,
  pressed: {backgroundColor: RIPPLE_ON_LIGHT},
  optionLabel: {flex: 1, fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: TEXT_PRIMARY},
});
