/*
 * Starts the download of the outdoor map as soon as the screen appears and shows how far it is.
 * News from `downloadCampusPack` goes into local state, which feeds the bar, the text below it and
 * the failure modal. Completing, skipping and giving up after a failure all leave through
 * `onDone`.
 */
import {useCallback, useEffect, useState} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SURFACE, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {InstitutionLogo} from '../../ui/InstitutionLogo';
import {PillButton} from '../../ui/PillButton';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  FONT_SIZE_TITLE,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';
import {type CampusPackStatus, downloadCampusPack} from './campusPack';
import {DownloadTrack} from './DownloadTrack';
import {downloadProgressText} from './offlineMapTexts';
import {PackFailureModal} from './PackFailureModal';

/**
 * Points between the button and the safe area: an inset of 34 puts the button 66 above the
 * screen's edge.
 */
const SKIP_BUTTON_BOTTOM = 32;
const NOTHING_YET: CampusPackStatus = {percentage: 0, megabytes: 0};

/** Fetches the outdoor map before the first use; whoever is in a hurry goes on without it. */
export function OfflineSetupScreen({onDone}: {onDone: () => void}) {
  const {bottom} = useSafeAreaInsets();
  const [progress, setProgress] = useState(NOTHING_YET);
  // Null means no failure. The modal tests for null, so even an empty message would open it.
  const [error, setError] = useState<string | null>(null);

  // Used for the first attempt and for each retry. Clearing the error first closes the failure
  // modal, and the bar goes back to 0 until the first report arrives, also when a stored part is
  // being continued.
  const download = useCallback(() => {
    setError(null);
    setProgress(NOTHING_YET);
    // A phone that refuses to begin rejects the promise, while a download that breaks off later
    // calls `onError`; both end in the same modal.
    downloadCampusPack({
      onProgress: (percentage, megabytes) => setProgress({percentage, megabytes}),
      onDone,
      onError: setError,
    }).catch((refusal: Error) => setError(refusal.message));
  }, [onDone]);

  // Runs again when `onDone` is a new function. A download still under way is then not started
  // twice: it only changes its listeners.
  useEffect(download, [download]);

  // Skipping doesn't stop the download, which goes on in the background and may call `onDone` once
  // more when it completes.
  return (
    <View style={styles.screen}>
      <InstitutionLogo size={72} />
      <Text accessibilityRole="header" style={styles.title}>
        Offline maps
      </Text>
      <DownloadTrack percentage={progress.percentage} />
      <Text style={styles.progress}>
        {downloadProgressText(progress.megabytes)} · {Math.round(progress.percentage)}%
      </Text>
      <PillButton
        onPress={onDone}
        frameStyle={[styles.skipFrame, {bottom: bottom + SKIP_BUTTON_BOTTOM}]}
        style={styles.skip}
      >
        <Text style={styles.skipText}>Skip for now</Text>
      </PillButton>
      <PackFailureModal
        failure={error === null ? null : {action: 'download', message: error}}
        cancelText="Skip"
        onRetry={download}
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
  progress: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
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
