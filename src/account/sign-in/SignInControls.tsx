import type {Ref} from 'react';
import {
  Pressable,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';
import {DARK_CARD, RIPPLE_ON_DARK, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {ErrorText} from '../../ui/ErrorText';
import {PillButton} from '../../ui/PillButton';
import {PillLabel} from '../../ui/PillLabel';
import {FONT_FAMILY, FONT_SIZE_SECONDARY} from '../../ui/typography';
import {PasswordField} from './PasswordField';
import {FIELD_GREY, SIGN_IN_YELLOW, signInStyles} from './signInStyles';

type SignInFieldProps = TextInputProps & {placeholder: string; ref?: Ref<TextInput>};

export function SignInField({style, ...props}: SignInFieldProps) {
  return (
    <TextInput
      accessibilityLabel={props.placeholder}
      placeholderTextColor={FIELD_GREY}
      style={[signInStyles.field, style]}
      {...props}
    />
  );
}

/** The keyboard and the suggestions that an e-mail address needs. */
export function EmailField(props: Omit<SignInFieldProps, 'placeholder'>) {
  return (
    <SignInField
      placeholder="Email"
      keyboardType="email-address"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="email"
      {...props}
    />
  );
}

type NewPasswordFieldProps = {
  placeholder: string;
  value: string;
  onChangeText: (text: string) => void;
  onFocus?: () => void;
  onSubmitEditing?: () => void;
};

/** The password field in the colours of the sign-in screens. */
export function NewPasswordField(props: NewPasswordFieldProps) {
  return (
    <PasswordField
      {...props}
      accessibilityLabel={props.placeholder}
      placeholderTextColor={FIELD_GREY}
      iconColor={FIELD_GREY}
      inputStyle={signInStyles.field}
    />
  );
}

type SignInButtonProps = {
  label: string;
  onPress: () => void;
  isBusy?: boolean;
  /** What was typed isn't complete yet. */
  isDisabled?: boolean;
  disabledStyle?: ViewStyle;
};

/** The one dark button of a sign-in screen. */
export function SignInButton({
  label,
  onPress,
  isBusy = false,
  isDisabled = false,
  disabledStyle = signInStyles.disabled,
}: SignInButtonProps) {
  return (
    <PillButton
      label={label}
      onPress={onPress}
      isBusy={isBusy}
      isDisabled={isDisabled}
      rippleColor={RIPPLE_ON_DARK}
      style={styles.button}
      frameStyle={(isBusy || isDisabled) && disabledStyle}
    >
      <PillLabel text={label} style={styles.buttonText} isBusy={isBusy} />
    </PillButton>
  );
}

/** Why the last attempt failed. */
export const ErrorLine = ({text}: {text: string}) => <ErrorText text={text} style={styles.error} />;

type TextLinkProps = {
  label: string;
  onPress: () => void;
  look?: 'bold' | 'semibold' | 'yellow';
  isDisabled?: boolean;
  align?: 'center' | 'flex-end';
};

export function TextLink({
  label,
  onPress,
  look = 'bold',
  isDisabled = false,
  align,
}: TextLinkProps) {
  return (
    <Pressable
      accessibilityRole="button"
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.link, {alignSelf: align}, isDisabled && signInStyles.disabled]}
    >
      <Text style={[styles.linkText, styles[look]]}>{label}</Text>
    </Pressable>
  );
}

const LINK_TOUCH_MARGIN = 14;

const styles = StyleSheet.create({
  button: {minHeight: 52, backgroundColor: DARK_CARD},
  buttonText: {fontFamily: FONT_FAMILY, fontSize: 15, fontWeight: '700', color: WHITE},
  error: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: '#C0392B',
  },
  // The touch area reaches into the gaps around the text without moving anything.
  link: {padding: LINK_TOUCH_MARGIN, margin: -LINK_TOUCH_MARGIN},
  linkText: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: TEXT_PRIMARY},
  bold: {fontWeight: '700'},
  semibold: {fontWeight: '600'},
  // On white the yellow could hardly be read, so it brings a dark ground.
  yellow: {
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 999,
    overflow: 'hidden',
    fontWeight: '700',
    color: SIGN_IN_YELLOW,
    backgroundColor: DARK_CARD,
  },
});
