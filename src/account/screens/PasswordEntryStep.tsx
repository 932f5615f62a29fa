import {SECONDARY_TEXT_COLOR} from '../../ui/typography';
import {PasswordField} from '../sign-in/PasswordField';
import {PasswordRuleList} from '../sign-in/PasswordRuleList';
import {FormError, FormPill, formStyles} from './AccountFormParts';
import {canSavePassword} from './accountFormRules';
import type {PasswordChange} from './useChangePassword';

type Passwords = {password: string; confirmation: string};

type PasswordEntryStepProps = Passwords & {
  change: PasswordChange;
  onChangePasswords: (passwords: Passwords) => void;
};

export function PasswordEntryStep({
  change,
  password,
  confirmation,
  onChangePasswords,
}: PasswordEntryStepProps) {
  const handleChange = (field: Partial<Passwords>) => {
    onChangePasswords({password, confirmation, ...field});
    change.clearError();
  };
  const fieldProps = (label: string) => ({
    placeholder: label,
    accessibilityLabel: label,
    placeholderTextColor: SECONDARY_TEXT_COLOR,
    iconColor: SECONDARY_TEXT_COLOR,
    inputStyle: formStyles.field,
    editable: !change.isSaving,
  });

  return (
    <>
      <PasswordField
        {...fieldProps('New password')}
        value={password}
        onChangeText={text => handleChange({password: text})}
      />
      <PasswordField
        {...fieldProps('Confirm new password')}
        value={confirmation}
        onChangeText={text => handleChange({confirmation: text})}
      />
      <PasswordRuleList password={password} confirmPassword={confirmation} />
      <FormError text={change.error} />
      <FormPill
        label="Save"
        onPress={() => change.save(password)}
        isDisabled={!canSavePassword(password, confirmation, change.isSaving)}
        isBusy={change.isSaving}
      />
    </>
  );
}
