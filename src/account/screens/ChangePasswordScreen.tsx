import {useNavigation} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {Confirmed} from '../../ui/illustrations/Confirmed';
import {ServerDown} from '../../ui/illustrations/ServerDown';
import {LoadingCover} from '../../ui/LoadingCover';
import {FONT_SIZE_BODY} from '../../ui/typography';
import {EMPTY_CODE} from '../sign-in/codeEntry';
import {FormOutcome, FormPill, formStyles} from './AccountFormParts';
import {
  changePasswordTitle,
  PASSWORD_CHANGED_TEXT,
  PASSWORD_CHECK_FAILED_TEXT,
} from './accountFormRules';
import {FormScreen} from './FormScreen';
import {PasswordCodeStep} from './PasswordCodeStep';
import {PasswordEntryStep} from './PasswordEntryStep';
import {useChangePassword} from './useChangePassword';

const ILLUSTRATION_HEIGHT = 130;

/** Changes the password, or sets the first one of an account that signs in through Google. */
export function ChangePasswordScreen() {
  const navigation = useNavigation();
  const change = useChangePassword();
  // Kept here, so that a code refused at the end leads back to its digits.
  const [code, setCode] = useState(EMPTY_CODE);
  const [passwords, setPasswords] = useState({password: '', confirmation: ''});

  useEffect(() => {
    navigation.setOptions({title: changePasswordTitle(change.status)});
  }, [navigation, change.status]);

  return (
    <View style={styles.screen}>
      <FormScreen>{!change.isLoading && content()}</FormScreen>
      <LoadingCover isShown={change.isLoading} />
    </View>
  );

  function content() {
    if (change.isLoadFailed) {
      return (
        <FormOutcome
          illustration={<ServerDown height={ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />}
          text={<Text style={formStyles.message}>{PASSWORD_CHECK_FAILED_TEXT}</Text>}
          pill={<FormPill label="Try again" onPress={change.reload} color={SURFACE} />}
        />
      );
    }
    if (change.isChanged) {
      return (
        <FormOutcome
          illustration={<Confirmed height={ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />}
          text={<Text style={[formStyles.message, styles.changed]}>{PASSWORD_CHANGED_TEXT}</Text>}
          pill={<FormPill label="Done" onPress={() => navigation.goBack()} />}
        />
      );
    }
    return change.step === 'code' ? (
      <PasswordCodeStep change={change} code={code} onChangeCode={setCode} />
    ) : (
      <PasswordEntryStep change={change} {...passwords} onChangePasswords={setPasswords} />
    );
  }
}

const styles = StyleSheet.create({
  screen: {flex: 1},
  changed: {fontSize: FONT_SIZE_BODY, fontWeight: '600', color: TEXT_PRIMARY},
});
