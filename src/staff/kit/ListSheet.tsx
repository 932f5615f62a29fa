import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {TEXT_PRIMARY} from '../../ui/colorTokens';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {LIST_SHEET_TOP_GAP, SHEET_PADDING} from '../../ui/sheets/bottomSheetStyles';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import {SheetModal} from '../../ui/sheets/SheetModal';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../../ui/typography';

type Props = {
  visible: boolean;
  title: string;
  /** Left out where the content has a heading of its own. */
  isTitleShown?: boolean;
  onClose: () => void;
  children: ReactNode;
};

/** A sheet almost as high as the screen, for a list. */
export function ListSheet({visible, title, isTitleShown = true, onClose, children}: Props) {
  const {top, bottom} = useSafeAreaInsets();
  return (
    <SheetModal visible={visible} isClosedByTap onBack={onClose} label={title}>
      <BottomSheet isTall top={top + LIST_SHEET_TOP_GAP}>
        <SheetCloseButton onPress={onClose} />
        <View style={[styles.content, {paddingBottom: SHEET_PADDING + bottom}]}>
          {isTitleShown && (
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
          )}
          {children}
        </View>
      </BottomSheet>
    </SheetModal>
  );
}

const styles = StyleSheet.create({
  content: {flex: 1, gap: 16, paddingHorizontal: SHEET_PADDING},
  title: {
    // Clear of the close button on both sides, so that it stays in the middle.
    paddingHorizontal: 40,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
    textAlign: 'center',
  },
});
