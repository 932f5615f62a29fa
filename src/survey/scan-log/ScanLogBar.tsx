import {Trash2} from 'lucide-react-native';
import {useState} from 'react';
import {ActivityIndicator, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {files} from '../../platform/storage/files';
import {
  adminScreenStyles,
  SCREEN_PADDING,
  TRASH_ICON_SIZE,
} from '../../staff/kit/adminScreenStyles';
import {TEXT_PRIMARY} from '../../ui/colorTokens';
import {ErrorText} from '../../ui/ErrorText';
import {PillButton} from '../../ui/PillButton';
import {SECONDARY_TEXT_COLOR} from '../../ui/typography';
import type {LoggedBatch} from '../scanning/scanLog';
import {scanLogCsv} from '../scanning/scanLogTexts';
import {batchesToShare, isActionDisabled, isSelectDisabled, shareLabel} from './scanLogSelection';
import {scanLogStyles as styles} from './scanLogStyles';

const FILE_NAME = 'scan-log.csv';
const SHARE_FAILED_TEXT = "Couldn't share the log. Try again.";

type Props = {
  batches: LoggedBatch[];
  isSelecting: boolean;
  tickedIds: string[];
  share: ReturnType<typeof useShare>;
  onSelect: (isSelecting: boolean) => void;
  onDelete: () => void;
};

/** Selects, shares and deletes; without a selection, the whole log. */
export function ScanLogBar({batches, isSelecting, tickedIds, share, onSelect, onDelete}: Props) {
  const {bottom} = useSafeAreaInsets();
  const isDisabled = isActionDisabled(batches.length, isSelecting, tickedIds.length, share.isBusy);
  const isSelectOff = isSelectDisabled(batches.length, share.isBusy);
  return (
    <View style={[styles.bar, {paddingBottom: SCREEN_PADDING + bottom}]}>
      <ErrorText text={share.errorText} style={[styles.detail, styles.centred]} />
      <View style={styles.barLine}>
        <PillButton
          isDisabled={isSelectOff}
          onPress={() => onSelect(!isSelecting)}
          style={styles.select}
        >
          <Text
            style={[
              adminScreenStyles.publishLabel,
              isSelectOff && adminScreenStyles.publishLabelDone,
            ]}
          >
            {isSelecting ? 'Cancel' : 'Select'}
          </Text>
        </PillButton>
        <PillButton
          label={shareLabel(isSelecting, tickedIds.length)}
          isDisabled={isDisabled}
          isBusy={share.isBusy}
          onPress={() => share.start(batchesToShare(batches, tickedIds, isSelecting))}
          style={[
            adminScreenStyles.publishButton,
            isDisabled && adminScreenStyles.publishButtonDone,
          ]}
          frameStyle={styles.share}
        >
          {share.isBusy ? (
            <ActivityIndicator aria-hidden size="small" color={TEXT_PRIMARY} />
          ) : (
            <Text
              style={[
                adminScreenStyles.publishLabel,
                isDisabled && adminScreenStyles.publishLabelDone,
              ]}
            >
              {shareLabel(isSelecting, tickedIds.length)}
            </Text>
          )}
        </PillButton>
        <PillButton
          label={isSelecting ? 'Delete the selected batches' : 'Clear the scan log'}
          isDisabled={isDisabled}
          onPress={onDelete}
          style={styles.trash}
        >
          <Trash2 size={TRASH_ICON_SIZE} color={isDisabled ? SECONDARY_TEXT_COLOR : TEXT_PRIMARY} />
        </PillButton>
      </View>
    </View>
  );
}

export function useShare() {
  const [isBusy, setIsBusy] = useState(false);
  const [errorText, setErrorText] = useState('');
  async function start(batches: LoggedBatch[]) {
    setErrorText('');
    setIsBusy(true);
    try {
      await files.write(FILE_NAME, scanLogCsv(batches));
      await files.share(FILE_NAME, {mimeType: 'text/csv', title: 'Share scan log'});
    } catch {
      setErrorText(SHARE_FAILED_TEXT);
    } finally {
      setIsBusy(false);
    }
  }
  return {isBusy, errorText, start};
}
