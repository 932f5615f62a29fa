import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {AboveKeyboard} from '../../ui/AboveKeyboard';
import {TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {InstitutionLogo} from '../../ui/InstitutionLogo';
import {FONT_FAMILY, FONT_SIZE_SECONDARY, SECONDARY_TEXT_COLOR} from '../../ui/typography';
import {CONTROL_GAP, SIGN_IN_YELLOW} from './signInStyles';

type SignInFrameProps = {title: string; subtitle: string; children: ReactNode};

/** What all sign-in screens share: the logo on yellow, and a card that gives way to the keyboard. */
export function SignInFrame({title, subtitle, children}: SignInFrameProps) {
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.screen, {paddingTop: insets.top}]}>
      <View style={styles.band}>
        <InstitutionLogo size={130} />
      </View>
      <AboveKeyboard>
        <View style={styles.card}>
          <ScrollView
            contentContainerStyle={[styles.content, {paddingBottom: 24 + insets.bottom}]}
            keyboardShouldPersistTaps="handled"
            showsVerticalScrollIndicator={false}
            alwaysBounceVertical={false}
          >
            <View>
              {/* Any larger, and its longest word breaks on a small phone. */}
              <Text accessibilityRole="header" maxFontSizeMultiplier={1.5} style={styles.title}>
                {title}
              </Text>
              <Text style={styles.subtitle}>{subtitle}</Text>
            </View>
            {children}
          </ScrollView>
        </View>
      </AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: SIGN_IN_YELLOW},
  band: {height: 220, alignItems: 'center', justifyContent: 'center'},
  card: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: 36,
    borderTopRightRadius: 36,
    backgroundColor: WHITE,
  },
  content: {paddingTop: 28, paddingHorizontal: 24, gap: CONTROL_GAP},
  title: {fontFamily: FONT_FAMILY, fontSize: 36, fontWeight: '700', color: TEXT_PRIMARY},
  subtitle: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: SECONDARY_TEXT_COLOR,
  },
});
