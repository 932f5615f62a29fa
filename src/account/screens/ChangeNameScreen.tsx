import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {TextInput} from 'react-native';
import {SECONDARY_TEXT_COLOR} from '../../ui/typography';
import {useAuth} from '../AuthProvider';
import {FormError, FormPill, formStyles} from './AccountFormParts';
import {canSaveName, MAX_DISPLAY_NAME_LENGTH, nameProblem} from './accountFormRules';
import {FormScreen} from './FormScreen';
import {useChangeName} from './useChangeName';

export function ChangeNameScreen() {
  const navigation = useNavigation();
  const currentName = useAuth().username ?? '';
  const [name, setName] = useState(currentName);
  const {isSaving, saveError, save, clearError} = useChangeName();

  const handleSave = async () => {
    const isSaved = await save(name);
    // Someone who left meanwhile must not lose one screen more.
    if (isSaved && navigation.isFocused()) navigation.goBack();
  };

  return (
    <FormScreen>
      <TextInput
        accessibilityLabel="Name"
        placeholder="Name"
        placeholderTextColor={SECONDARY_TEXT_COLOR}
        value={name}
        onChangeText={text => {
          setName(text);
          clearError();
        }}
        maxLength={MAX_DISPLAY_NAME_LENGTH}
        autoCapitalize="words"
        autoComplete="name"
        returnKeyType="done"
        editable={!isSaving}
        style={formStyles.field}
      />
      <FormError text={saveError || (nameProblem(name) ?? '')} />
      <FormPill
        label="Save"
        onPress={handleSave}
        isDisabled={!canSaveName(name, currentName, isSaving)}
        isBusy={isSaving}
      />
    </FormScreen>
  );
}
