/*
 * Shows what is stored of the outdoor map and lets the user download or delete it. `useCampusPack`
 * holds the state of the pack; the screen itself only remembers whether the delete question is
 * open. From those two follow the status card, the progress bar, the buttons and the two modals.
 * Deleting goes through the question first, and a failure of either action ends in a modal that
 * can repeat it.
 */
import {Download, type LucideIcon, Trash2} from 'lucide-react-native';
import {useState} from 'react';
import {ActivityIndicator, ScrollView, StyleSheet, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {enterAnimation} from '../../ui/enterAnimation';
import {PillButton} from '../../ui/PillButton';
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';
import {isPackComplete} from './campusPack';
import {DownloadTrack} from './DownloadTrack';
import {downloadButtonLabel, downloadProgressText} from './offlineMapTexts';
import {PackFailureModal} from './PackFailureModal';
import {PackStatusCard} from './PackStatusCard';
import {useCampusPack} from './useCampusPack';

const DESCRIPTION_TEXT =
  'Floor plans are built into the app and always work offline. This download saves the outdoor map around campus so streets and buildings still show without internet.';
const DELETE_TEXT =
  "The outdoor map won't load without internet until you download it again. Indoor floor plans are not affected.";

export function OfflineMapManagement() {
  // Added to the 16 points of padding below the content, so that the last button can be scrolled
  // clear of the system's bottom edge.
  const {bottom} = useSafeAreaInsets();
  const pack = useCampusPack();
  // True while the delete question is open, and also for as long as a confirmed deletion runs.
  const [isAsking, setIsAsking] = useState(false);
  // A download that began elsewhere leaves this false until the user presses Download here, which
  // takes over its news.
  const isDownloading = pack.progress !== null;

  // Serves the first confirmation and the retry after a failed deletion alike. `pack.remove` puts
  // a failure into `pack.failure` instead of throwing, so the last step is reached either way.
  const handleDelete = async () => {
    // Already true after a confirmation, but not on a retry: there it opens the question again,
    // which shows the deletion as loading.
    setIsAsking(true);
    await pack.remove();
    // Comes after the deletion, because the failure modal is held back while the question is open.
    setIsAsking(false);
  };

  // The stored status decides on the buttons while no download runs: null offers only the
  // download, 60 percent offers both, and 100 percent only the deletion. During a download the
  // first button stays as a busy one showing the percentage, and the second is gone. The failure
  // modal gets null while the question is open, so the two never show together, and its retry
  // repeats whichever action failed.
  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.content, {paddingBottom: bottom + 16}]}
    >
      <Animated.View entering={enterAnimation(0)}>
        <Text style={styles.description}>{DESCRIPTION_TEXT}</Text>
      </Animated.View>
      <Animated.View entering={enterAnimation(1)}>
        <PackStatusCard
          status={pack.status}
          isLoading={pack.isLoading}
          isDownloading={isDownloading}
        />
      </Animated.View>
      {pack.progress && (
        <View style={styles.progress}>
          <DownloadTrack percentage={pack.progress.percentage} />
          <Text style={styles.megabytes}>{downloadProgressText(pack.progress.megabytes)}</Text>
        </View>
      )}
      <Animated.View entering={enterAnimation(2)} style={styles.buttons}>
        {(isDownloading || !isPackComplete(pack.status)) && (
          <PackButton
            label={downloadButtonLabel(isDownloading, pack.progress?.percentage ?? 0)}
            Icon={Download}
            color={BRAND_YELLOW}
            isDisabled={pack.isLoading}
            isBusy={isDownloading}
            onPress={pack.download}
          />
        )}
        {/* An interrupted download takes up room too. */}
        {!isDownloading && pack.status && (
          <PackButton
            label="Delete offline map"
            Icon={Trash2}
            color={SURFACE}
            onPress={() => setIsAsking(true)}
          />
        )}
      </Animated.View>

      <ConfirmModal
        visible={isAsking}
        title="Delete offline map?"
        message={DELETE_TEXT}
        confirmText="Delete"
        loading={pack.isDeleting}
        onConfirm={handleDelete}
        onCancel={() => setIsAsking(false)}
      />
      <PackFailureModal
        failure={isAsking ? null : pack.failure}
        onRetry={pack.failure?.action === 'delete' ? handleDelete : pack.download}
        onCancel={pack.dropFailure}
      />
    </ScrollView>
  );
}

type PackButtonProps = {
  label: string;
  Icon: LucideIcon;
  color: string;
  isDisabled?: boolean;
  /**
   * Replaces the icon before the label with a spinner after it, and fades the button.
   */
  isBusy?: boolean;
  onPress: () => void;
};

const PackButton = ({label, Icon, color, isDisabled, isBusy = false, onPress}: PackButtonProps) => (
  <PillButton
    onPress={onPress}
    isDisabled={isDisabled}
    isBusy={isBusy}
    style={[styles.button, {backgroundColor: color}, isBusy && styles.busy]}
  >
    {!isBusy && <Icon size={20} color={TEXT_PRIMARY} />}
    <Text style={styles.buttonText}>{label}</Text>
    {isBusy && <ActivityIndicator size="small" color={TEXT_PRIMARY} />}
  </PillButton>
);

/**
 * Buttons have a minimum height, not a fixed one, and their labels may shrink, so a long or
 * enlarged label wraps and the button grows with it.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  content: {gap: 16, padding: 16},
  description: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    lineHeight: 20,
    color: SECONDARY_TEXT_COLOR,
  },
  progress: {gap: 8},
  megabytes: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
  buttons: {gap: 12},
  button: {flexDirection: 'row', gap: 8, minHeight: 52, paddingHorizontal: 20},
  busy: {opacity: 0.6},
  buttonText: {
    flexShrink: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
});
