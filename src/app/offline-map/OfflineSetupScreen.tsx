import {useCallback, useEffect, useState} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {ConfirmModal} from '../../ui/ConfirmModal';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY, TEXT_SECONDARY, WHITE} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  FONT_SIZE_TITLE,
} from '../../ui/typography';
import {InstitutionLogo} from '../sign-in/InstitutionLogo';
import {type CampusPackStatus, downloadCampusPack} from './campusPack';

const SKIP_BUTTON_BOTTOM = 32;
const NOTHING_YET: CampusPackStatus = {percentage: 0, megabytes: 0};

/** Fetches the outdoor map before the first use; whoever is in a hurry goes on without it. */
export function OfflineSetupScreen({onDone}: {onDone: () => void}) {
  const {bottom} = useSafeAreaInsets();
  const [progress, setProgress] = useState(NOTHING_YET);
  const [error, setError] = useState<string | null>(null);

  const download = useCallback(() => {
    setError(null);
    setProgress(NOTHING_YET);
    downloadCampusPack({
      onProgress: (percentage, megabytes) => setProgress({percentage, megabytes}),
      onDone,
      onError: setError,
    }).catch((refusal: Error) => setError(refusal.message));
  }, [onDone]);

  useEffect(download, [download]);

  const percentage = Math.round(progress.percentage);
  return (
    <View style={styles.screen}>
      <InstitutionLogo size={72} />
      <Text accessibilityRole="header" style={styles.title}>
        Offline maps
      </Text>
      <View
        role="progressbar"
        aria-label="Offline maps"
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={percentage}
        style={styles.track}
      >
        <View style={[styles.fill, {width: `${Math.min(100, progress.percentage)}%`}]} />
      </View>
      <Text style={styles.progress}>
        {progress.megabytes.toFixed(1)} MB · {percentage}%
      </Text>
      <PillButton
        onPress={onDone}
        frameStyle={[styles.skipFrame, {bottom: bottom + SKIP_BUTTON_BOTTOM}]}
        style={styles.skip}
      >
        <Text style={styles.skipText}>Skip for now</Text>
      </PillButton>
      <ConfirmModal
        visible={error !== null}
        title="Download failed"
        message={error || undefined}
        confirmText="Retry"
        cancelText="Skip"
        onConfirm={download}
        onCancel={onDone}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    paddingHorizontal: 32,
    backgroundColor: WHITE,
  },
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  track: {
    width: '100%',
    height: 8,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: SURFACE,
  },
  fill: {height: '100%', backgroundColor: BRAND_YELLOW},
  progress: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: TEXT_SECONDARY},
  skipFrame: {position: 'absolute', left: 16, right: 16},
  skip: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SURFACE,
  },
  skipText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
});
