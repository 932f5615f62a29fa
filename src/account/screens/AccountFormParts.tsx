import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {BRAND_YELLOW, RED, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {ErrorText} from '../../ui/ErrorText';
import {PillButton} from '../../ui/PillButton';
import {PillLabel} from '../../ui/PillLabel';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';

type FormPillProps = {
  label: string;
  onPress: () => void;
  isDisabled?: boolean;
  isBusy?: boolean;
  color?: string;
};

/** The one button of a form. */
export function FormPill({
  label,
  onPress,
  isDisabled = false,
  isBusy = false,
  color = BRAND_YELLOW,
}: FormPillProps) {
  return (
    <PillButton
      label={label}
      onPress={onPress}
      isDisabled={isDisabled}
      isBusy={isBusy}
      style={[styles.pill, {backgroundColor: color}]}
      frameStyle={isDisabled && !isBusy && styles.disabled}
    >
      <PillLabel text={label} style={styles.pillText} isBusy={isBusy} />
    </PillButton>
  );
}

export const FormError = ({text}: {text: string}) => (
  <ErrorText text={text} style={[formStyles.message, styles.error]} />
);

/** Takes the place of a form that is done or could not start. */
export function FormOutcome({
  illustration,
  text,
  pill,
}: Record<'illustration' | 'text' | 'pill', ReactNode>) {
  return (
    <View style={styles.outcome}>
      {illustration}
      {text}
      {pill}
    </View>
  );
}

export const formStyles = StyleSheet.create({
  field: {
    height: 52,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: SURFACE,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    color: TEXT_PRIMARY,
    outlineOffset: -2,
  },
  message: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: SECONDARY_TEXT_COLOR,
    textAlign: 'center',
  },
});

const styles = StyleSheet.create({
  pill: {minWidth: 140, minHeight: 52, paddingHorizontal: 24},
  pillText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  disabled: {opacity: 0.4},
  error: {color: RED},
  outcome: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 16},
});
