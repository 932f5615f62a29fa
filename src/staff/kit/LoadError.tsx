import {useEffect, useState} from 'react';
import {type StyleProp, StyleSheet, Text, View, type ViewStyle} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {ErrorText} from '../../ui/ErrorText';
import {ServerDown} from '../../ui/illustrations/ServerDown';
import {PillButton} from '../../ui/PillButton';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';

const ILLUSTRATION_HEIGHT = 130;

type Props = {
  text: string;
  onRetry: () => void;
  retryStyle?: StyleProp<ViewStyle>;
  /** Where the button stands. */
  retryFrameStyle?: StyleProp<ViewStyle>;
};

/** Takes the place of what couldn't be loaded. */
export function LoadError({text, onRetry, retryStyle, retryFrameStyle}: Props) {
  // A moment later than its region: screen readers say what comes into one, not what came with it.
  const [spokenText, setSpokenText] = useState('');
  useEffect(() => setSpokenText(text), [text]);
  return (
    <View style={styles.block}>
      <ServerDown height={ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />
      <ErrorText text={spokenText} style={styles.text} />
      <PillButton onPress={onRetry} frameStyle={retryFrameStyle} style={[styles.retry, retryStyle]}>
        <Text style={styles.retryLabel}>Try again</Text>
      </PillButton>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 16},
  text: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: SECONDARY_TEXT_COLOR,
    textAlign: 'center',
  },
  retry: {minHeight: 52, paddingHorizontal: 32, backgroundColor: SURFACE},
  retryLabel: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
