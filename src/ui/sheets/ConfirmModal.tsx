import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY, TEXT_SECONDARY, WHITE} from '../colorTokens';
import {ErrorText} from '../ErrorText';
import {PillButton} from '../PillButton';
import {PillLabel} from '../PillLabel';
import {FONT_FAMILY, FONT_SIZE_BODY, FONT_SIZE_HEADLINE, FONT_SIZE_SECONDARY} from '../typography';
import {SteadyModal} from './SteadyModal';
import {TapBeside} from './TapBeside';

const CONFIRM_RIPPLE_COLOR = '#f9b918';

type Props = {
  visible: boolean;
  title: string;
  message?: string;
  /** Takes the message's place. */
  errorText?: string;
  confirmText?: string;
  cancelText?: string;
  onConfirm: () => void;
  onCancel: () => void;
  /** The confirmed action runs: nothing here reacts until it ends. */
  loading?: boolean;
  showCancel?: boolean;
};

/** A question, or with `showCancel` false a piece of information, on a centred card. */
export function ConfirmModal({
  visible,
  title,
  message,
  errorText = '',
  confirmText = 'Confirm',
  cancelText = 'Cancel',
  onConfirm,
  onCancel,
  loading = false,
  showCancel = true,
}: Props) {
  const handleDismiss = () => {
    if (!loading) onCancel();
  };

  return (
    <SteadyModal visible={visible} onRequestClose={handleDismiss} aria-label={title}>
      <View style={styles.window}>
        <TapBeside onTap={handleDismiss} style={styles.backdrop} />
        <View style={styles.card}>
          <ScrollView style={styles.scroller} contentContainerStyle={styles.texts}>
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
            {!!message && errorText === '' && <Text style={styles.message}>{message}</Text>}
            <ErrorText text={errorText} style={styles.message} />
          </ScrollView>
          <View style={styles.buttons}>
            <PillButton
              label={confirmText}
              isBusy={loading}
              rippleColor={CONFIRM_RIPPLE_COLOR}
              onPress={onConfirm}
              style={[styles.pill, styles.confirmPill]}
            >
              <PillLabel text={confirmText} style={styles.pillText} isBusy={loading} />
            </PillButton>
            {showCancel && (
              <PillButton
                isDisabled={loading}
                rippleColor={BRAND_YELLOW}
                onPress={onCancel}
                style={[styles.pill, styles.cancelPill]}
              >
                <Text style={styles.pillText}>{cancelText}</Text>
              </PillButton>
            )}
          </View>
        </View>
      </View>
    </SteadyModal>
  );
}

const styles = StyleSheet.create({
  window: {flex: 1, justifyContent: 'center', padding: 32},
  backdrop: {backgroundColor: 'rgba(0,0,0,0.45)'},
  card: {
    maxHeight: '100%',
    gap: 8,
    padding: 20,
    borderRadius: 16,
    backgroundColor: WHITE,
  },
  scroller: {flexGrow: 0, flexShrink: 1},
  texts: {gap: 8},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  message: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    lineHeight: 20,
    color: TEXT_SECONDARY,
  },
  buttons: {gap: 8, marginTop: 4},
  pill: {minHeight: 44, paddingVertical: 12, paddingHorizontal: 20},
  confirmPill: {backgroundColor: BRAND_YELLOW},
  cancelPill: {backgroundColor: SURFACE},
  pillText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
    textAlign: 'center',
  },
});
