import type {ReactElement} from 'react';
import {ScrollView, type StyleProp, Text, type TextStyle, View} from 'react-native';
import {ErrorText} from '../ErrorText';
import {PillButton} from '../PillButton';
import {PillLabel} from '../PillLabel';
import {BottomSheet} from './BottomSheet';
import {styles} from './confirmSheetStyles';
import {SheetCloseButton} from './SheetCloseButton';
import {SheetModal} from './SheetModal';

type Props = {
  visible: boolean;
  illustration: ReactElement;
  title: string;
  detail?: string;
  confirmText: string;
  cancelText?: string;
  /** The confirmed action runs: nothing here reacts until it ends. */
  isBusy?: boolean;
  errorText?: string;
  onConfirm: () => void;
  onCancel: () => void;
};

/** A question in a bottom sheet, under an illustration. The caller hides it. */
export function ConfirmSheet({
  visible,
  illustration,
  title,
  detail,
  confirmText,
  cancelText = 'Cancel',
  isBusy = false,
  errorText = '',
  onConfirm,
  onCancel,
}: Props) {
  const handleBack = () => {
    if (!isBusy) onCancel();
  };

  return (
    <SheetModal visible={visible} onBack={handleBack} label={title}>
      <BottomSheet>
        {!isBusy && <SheetCloseButton onPress={onCancel} />}
        <ScrollView style={styles.scroller} contentContainerStyle={styles.scrolled}>
          <View style={styles.illustration}>{illustration}</View>
          <View style={styles.textGroup}>
            <Text
              accessibilityRole="header"
              textBreakStrategy="balanced"
              style={[styles.title, BALANCED]}
            >
              {title}
            </Text>
            {detail !== undefined && <Text style={styles.detail}>{detail}</Text>}
            <ErrorText text={errorText} style={styles.errorText} />
          </View>
        </ScrollView>
        <View style={styles.buttons}>
          <PillButton
            label={confirmText}
            isBusy={isBusy}
            onPress={onConfirm}
            style={[styles.pill, styles.confirmPill]}
          >
            <PillLabel text={confirmText} style={styles.pillText} isBusy={isBusy} />
          </PillButton>
          <PillButton
            isDisabled={isBusy}
            onPress={onCancel}
            style={[styles.pill, styles.cancelPill, isBusy && styles.pillDisabled]}
          >
            <Text style={styles.pillText}>{cancelText}</Text>
          </PillButton>
        </View>
      </BottomSheet>
    </SheetModal>
  );
}

// Browsers balance lines by a style that the phone's text style has no name for.
const BALANCED = {textWrap: 'balance'} as StyleProp<TextStyle>;
