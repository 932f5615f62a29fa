import {useRef} from 'react';
import {StyleSheet, TextInput, type TextInputKeyPressEvent, View} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {FONT_FAMILY} from '../../ui/typography';
import {enterCodeDigits} from './codeEntry';
import {FIELD_COLOR, SIGN_IN_YELLOW} from './signInStyles';

type CodeBoxesProps = {
  /** One text a box, each empty or one digit. */
  code: readonly string[];
  onChange: (newCode: string[]) => void;
  isDisabled?: boolean;
  look?: 'account' | 'sign-in';
};

/** A row of one-digit boxes that also takes a pasted or suggested code in any of them. */
export function CodeBoxes({code, onChange, isDisabled = false, look = 'account'}: CodeBoxesProps) {
  const boxes = useRef<(TextInput | null)[]>([]);
  const cursor = useRef(1);
  const styles = look === 'account' ? accountStyles : signInBoxStyles;

  const handleChange = (index: number, text: string) => {
    const entry = enterCodeDigits(code, index, text, cursor.current);
    onChange(entry.code);
    if (entry.focusIndex !== null) boxes.current[entry.focusIndex]?.focus();
  };

  const handleKey = (index: number, event: TextInputKeyPressEvent) => {
    const {key} = event.nativeEvent;
    const digit = code[index];
    // A digit typed over itself is no change of text. Phones may also tell of a key after the change
    // that it made, when the focus has moved on.
    const isTypedAgain = key === digit && boxes.current[index]?.isFocused();
    const step = isTypedAgain ? 1 : key === 'Backspace' && digit === '' ? -1 : 0;
    const nextBox = boxes.current[index + step];
    if (step === 0 || !nextBox) return;
    // A browser would go on to use the key in the box that has just got the focus.
    event.preventDefault();
    nextBox.focus();
  };

  return (
    <View style={[styles.row, isDisabled && sharedStyles.disabled]}>
      {code.map((digit, index) => (
        <TextInput
          // biome-ignore lint/suspicious/noArrayIndexKey: a box is its place
          key={index}
          ref={box => {
            boxes.current[index] = box;
          }}
          accessibilityLabel={`Code digit ${index + 1}`}
          value={digit}
          onChangeText={text => handleChange(index, text)}
          onKeyPress={event => handleKey(index, event)}
          editable={!isDisabled}
          // Whoever comes back to a wrong digit types over it.
          selectTextOnFocus
          // Tapping the box that has the focus already puts Android's cursor beside the digit.
          onPress={() => boxes.current[index]?.setSelection(0, 1)}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          textContentType="oneTimeCode"
          onSelectionChange={({nativeEvent: {selection}}) => {
            // A place further on comes with pasted text, before or after the text itself.
            if (selection.start <= 1) cursor.current = selection.start;
          }}
          style={[sharedStyles.box, styles.box, digit !== '' && styles.filledBox]}
        />
      ))}
    </View>
  );
}

const sharedStyles = StyleSheet.create({
  box: {
    height: 56,
    minWidth: 0,
    padding: 0,
    borderRadius: 16,
    borderWidth: 2,
    textAlign: 'center',
    fontFamily: FONT_FAMILY,
    fontSize: 22,
    color: TEXT_PRIMARY,
    outlineOffset: -2,
  },
  disabled: {opacity: 0.5},
});

const accountStyles = StyleSheet.create({
  row: {flexDirection: 'row', gap: 8},
  box: {flex: 1, backgroundColor: SURFACE, borderColor: SURFACE, fontWeight: '600'},
  filledBox: {borderColor: BRAND_YELLOW},
});

const signInBoxStyles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  // An edge in the box's own colour keeps the digit in place when the box is filled.
  box: {
    width: 48,
    flexShrink: 1,
    backgroundColor: FIELD_COLOR,
    borderColor: FIELD_COLOR,
    fontWeight: '700',
  },
  filledBox: {borderColor: SIGN_IN_YELLOW},
});
