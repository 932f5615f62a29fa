import {StyleSheet, Text, View} from 'react-native';
import {minutesAndSeconds} from '../../base/dates';
import {tapFeedback} from '../../base/preferences';
import {CodeBoxes} from '../sign-in/CodeBoxes';
import {EMPTY_CODE} from '../sign-in/codeEntry';
import {useSecondsUntilResend} from '../sign-in/resendCooldown';
import {TextLink} from '../sign-in/SignInControls';
import {FormError, FormPill, formStyles} from './AccountFormParts';
import {CODE_SENT_TEXT, canCheckCode} from './accountFormRules';
import type {PasswordChange} from './useChangePassword';

type PasswordCodeStepProps = {
  change: PasswordChange;
  code: readonly string[];
  onChangeCode: (newCode: readonly string[]) => void;
};

export function PasswordCodeStep({change, code, onChangeCode}: PasswordCodeStepProps) {
  const {codeSentAt, isCodeSending, isCheckingCode} = change;
  const secondsLeft = useSecondsUntilResend(codeSentAt);
  const joinedCode = code.join('');

  const handleResend = () => {
    tapFeedback();
    onChangeCode(EMPTY_CODE);
    change.sendCode();
  };

  return (
    <>
      {(isCodeSending || codeSentAt !== null) && (
        <Text style={formStyles.message}>{CODE_SENT_TEXT}</Text>
      )}
      <CodeBoxes
        code={code}
        isDisabled={isCheckingCode}
        onChange={newCode => {
          onChangeCode(newCode);
          change.clearError();
        }}
      />
      <View style={styles.resendLine}>
        <Text style={formStyles.message}>Didn't get a code? </Text>
        {secondsLeft === 0 && !isCodeSending ? (
          <TextLink label="Resend" onPress={handleResend} look="semibold" />
        ) : (
          <Text style={formStyles.message}>Resend in {minutesAndSeconds(secondsLeft)}</Text>
        )}
      </View>
      <FormError text={change.error} />
      <FormPill
        label="Continue"
        onPress={() => change.checkCode(joinedCode)}
        isDisabled={!canCheckCode(joinedCode, isCheckingCode)}
        isBusy={isCheckingCode}
      />
    </>
  );
}

const styles = StyleSheet.create({
  resendLine: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
});
