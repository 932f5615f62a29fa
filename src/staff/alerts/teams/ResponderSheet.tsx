import {useIsFocused} from '@react-navigation/native';
import type {ReactElement, ReactNode} from 'react';
import {ScrollView, Text, View} from 'react-native';
import {BottomSheet} from '../../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../../ui/sheets/SheetCloseButton';
import {SheetModal} from '../../../ui/sheets/SheetModal';
import {styles} from './responderSheetStyles';

type Props = {
  visible: boolean;
  title: string;
  onClose: () => void;
  illustration?: ReactElement;
  /** Stands under the list and doesn't scroll. */
  footer?: ReactNode;
  /** The list's rows. */
  children: ReactNode;
};

/**
 * The frame of a sheet with a list of responders. It hides with its screen: a message may open
 * another alert meanwhile, and the sheet isn't about that one.
 */
export function ResponderSheet({visible, title, onClose, illustration, footer, children}: Props) {
  const isFocused = useIsFocused();
  return (
    <SheetModal visible={visible && isFocused} isClosedByTap onBack={onClose} label={title}>
      <BottomSheet>
        {illustration && <View style={styles.illustration}>{illustration}</View>}
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <ScrollView style={styles.list}>{children}</ScrollView>
        {footer}
        <SheetCloseButton onPress={onClose} />
      </BottomSheet>
    </SheetModal>
  );
}

type PersonProps = {initials: string; name: string; detail?: string | null};

/** What every row says about somebody. */
export const Person = ({initials, name, detail = null}: PersonProps) => (
  <>
    <View aria-hidden style={styles.initials}>
      <Text maxFontSizeMultiplier={1.2} style={styles.initialsText}>
        {initials}
      </Text>
    </View>
    <View style={styles.rowTexts}>
      <Text style={styles.name}>{name}</Text>
      {detail !== null && <Text style={styles.detail}>{detail}</Text>}
    </View>
  </>
);
