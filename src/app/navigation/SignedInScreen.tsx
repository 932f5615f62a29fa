import {StyleSheet, Text, View} from 'react-native';
import {SURFACE} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {FONT_FAMILY, FONT_SIZE_BODY, FONT_SIZE_TITLE} from '../../ui/typography';
import {useAuth} from '../AuthProvider';

/** Stands in for an app whose screens aren't there yet. */
export function SignedInScreen({title}: {title: string}) {
  const {role, viewAsStudent, username, logout, switchView} = useAuth();
  return (
    <View style={styles.screen}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.text}>{username}</Text>
      {role === 'admin' && (
        <PillButton onPress={() => switchView(!viewAsStudent)} style={styles.button}>
          <Text style={styles.text}>
            {viewAsStudent ? 'Back to Admin Console' : 'View as Student'}
          </Text>
        </PillButton>
      )}
      <PillButton onPress={logout} style={styles.button}>
        <Text style={styles.text}>Log out</Text>
      </PillButton>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16},
  title: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_TITLE, fontWeight: '700'},
  text: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY},
  button: {
    minHeight: 48,
    paddingHorizontal: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SURFACE,
  },
});
