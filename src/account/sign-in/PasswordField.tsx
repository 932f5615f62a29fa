import {Eye, EyeOff} from 'lucide-react-native';
import {useState} from 'react';
import {type StyleProp, StyleSheet, TextInput, type TextStyle, View} from 'react-native';
import {PillButton} from '../../ui/PillButton';

const EYE_ICON_SIZE = 20;

type PasswordFieldProps = {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  placeholderTextColor: string;
  iconColor: string;
  inputStyle: StyleProp<TextStyle>;
  editable?: boolean;
  accessibilityLabel: string;
  onFocus?: () => void;
  /** The keyboard's return key. */
  onSubmitEditing?: () => void;
};

export const isTextHidden = (isShown: boolean) => !isShown;
export const passwordToggleLabel = (isShown: boolean) =>
  isShown ? 'Hide password' : 'Show password';

/** Takes a new password, which the user may look at while typing it. */
export function PasswordField({iconColor, inputStyle, ...inputProps}: PasswordFieldProps) {
  const [isShown, setIsShown] = useState(false);
  const EyeIcon = isShown ? EyeOff : Eye;

  const handleToggle = () => setIsShown(!isShown);

  return (
    <View>
      <TextInput
        {...inputProps}
        secureTextEntry={isTextHidden(isShown)}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="new-password"
        style={[inputStyle, styles.input]}
      />
      <PillButton
        label={passwordToggleLabel(isShown)}
        onPress={handleToggle}
        style={styles.eye}
        frameStyle={styles.eyeFrame}
      >
        <EyeIcon size={EYE_ICON_SIZE} color={iconColor} />
      </PillButton>
    </View>
  );
}

const styles = StyleSheet.create({
  input: {paddingRight: 48},
  eyeFrame: {position: 'absolute', right: 4, top: 0, bottom: 0, justifyContent: 'center'},
  // It lies on the field, so it needs no edge of its own.
  eye: {width: 44, height: 44, borderWidth: 0},
});
