import {StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_CAPTION,
  FONT_SIZE_HEADLINE_2,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';
import {useAuth} from '../AuthProvider';
import {signedInProfile} from '../roleLabels';

/** Who is signed in; `detail` takes the place of their address. */
export function HeadProfile({detail}: {detail?: string}) {
  const {username, accountRole, email} = useAuth();
  const {name, initials} = signedInProfile(username, accountRole);
  const shownDetail = detail ?? email;
  return (
    <View style={styles.card}>
      <View aria-hidden style={styles.badge}>
        <Text maxFontSizeMultiplier={1.5} style={styles.initials}>
          {initials}
        </Text>
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {shownDetail !== null && (
          <Text numberOfLines={1} style={styles.detail}>
            {shownDetail}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 16,
    backgroundColor: SURFACE,
  },
  badge: {
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: BRAND_YELLOW,
  },
  initials: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE_2,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  texts: {flex: 1, gap: 2},
  name: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  detail: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_CAPTION, color: SECONDARY_TEXT_COLOR},
});
