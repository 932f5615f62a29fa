import {StyleSheet, Text, View} from 'react-native';
import {SURFACE} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {FONT_FAMILY, FONT_SIZE_BODY, FONT_SIZE_TITLE} from '../../ui/typography';
import {useAuth} from '../AuthProvider';

/** Stands in for an app whose screens aren't there yet. */
export function SignedInScreen({title}: {title: string}) {
  const {username, logout} = useAuth();
  return (
    <View style={styles.screen}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.name}>{username}</Text>
      <PillButton onPress={logout} style={styles.button}>
        <Text style={styles.name}>Log out</Text>
      </PillButton>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16},
  title: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_TITLE, fontWeight: '700'},
  name: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY},
  button: {
    minHeight: 48,
    paddingHorizontal: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SURFACE,
  },
});
