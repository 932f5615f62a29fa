import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {PillSwitch} from '../../map/controls/options/PillSwitch';
import {adminScreenStyles} from '../../staff/kit/adminScreenStyles';
import {ListSheet} from '../../staff/kit/ListSheet';
import {ListSpinner} from '../../staff/kit/ListSpinner';
import {LoadError} from '../../staff/kit/LoadError';
import {BRAND_YELLOW, SURFACE, WHITE} from '../../ui/colorTokens';
import {DIVIDER} from '../../ui/divider';
import {EmptyStateMessage} from '../../ui/EmptyStateMessage';
import {NoSurveysUploaded} from '../../ui/illustrations/NoSurveysUploaded';
import {PillButton} from '../../ui/PillButton';
import {downloadPillText, type PhoneRow} from './otherPhones';
import type {LoadState} from './uploadedPoints';

const UPLOADS_FAILED_TEXT = "Couldn't load other phones' uploads";
const NO_UPLOADS_TEXT = 'No uploads on this floor yet';
const ILLUSTRATION_HEIGHT = 130;

type ContentProps = {
  rows: PhoneRow[];
  loadState: LoadState;
  hiddenDeviceModels: string[];
  onDownload: (row: PhoneRow) => void;
  onToggleShown: (deviceModel: string, isShown: boolean) => void;
  onRetry: () => void;
};
type Props = ContentProps & {visible: boolean; onClose: () => void};

/** Who else surveyed this floor, and whose points this phone's map shows. */
export const OtherPhonesSheet = ({visible, onClose, ...content}: Props) => (
  <ListSheet visible={visible} title="Other phones" onClose={onClose}>
    <Content {...content} />
  </ListSheet>
);

function Content({rows, loadState, hiddenDeviceModels, onRetry, ...on}: ContentProps) {
  if (loadState === 'loading') return <ListSpinner />;
  if (loadState === 'error') return <LoadError text={UPLOADS_FAILED_TEXT} onRetry={onRetry} />;
  if (rows.length === 0) {
    return (
      <EmptyStateMessage
        illustration={<NoSurveysUploaded height={ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />}
        title={NO_UPLOADS_TEXT}
      />
    );
  }
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={look.list}>
      {rows.map((row, index) => (
        <PhoneRowView
          key={row.deviceModel}
          row={row}
          hasDivider={index > 0}
          isShown={!hiddenDeviceModels.includes(row.deviceModel)}
          {...on}
        />
      ))}
    </ScrollView>
  );
}

type RowProps = Pick<ContentProps, 'onDownload' | 'onToggleShown'> & {
  row: PhoneRow;
  hasDivider: boolean;
  isShown: boolean;
};

function PhoneRowView({row, hasDivider, isShown, onDownload, onToggleShown}: RowProps) {
  const isComplete = row.isDownloaded && row.newPointCount === 0;
  return (
    <View style={[look.row, hasDivider && DIVIDER]}>
      <Text style={adminScreenStyles.cardTitle}>{row.uploaderText}</Text>
      <Text style={adminScreenStyles.cardDetail}>{row.detailText}</Text>
      {!row.isThisPhone && (
        <View style={look.controls}>
          <PillButton
            label={`${downloadPillText(row)}, ${row.deviceModel}`}
            isDisabled={isComplete}
            onPress={() => onDownload(row)}
            style={[look.download, isComplete && look.complete]}
          >
            <Text style={adminScreenStyles.restoreLabel}>{downloadPillText(row)}</Text>
          </PillButton>
          {row.isDownloaded && (
            <View style={look.shown}>
              <Text aria-hidden style={adminScreenStyles.cardDetail}>
                Show
              </Text>
              <PillSwitch
                label={`Show ${row.deviceModel}`}
                isOn={isShown}
                accent="brand"
                onToggle={() => onToggleShown(row.deviceModel, !isShown)}
              />
            </View>
          )}
        </View>
      )}
    </View>
  );
}

const look = StyleSheet.create({
  list: {flexGrow: 0, flexShrink: 1, borderRadius: 16, backgroundColor: SURFACE},
  row: {gap: 2, paddingVertical: 12, paddingHorizontal: 16},
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 8,
  },
  download: {minWidth: 120, minHeight: 40, paddingHorizontal: 16, backgroundColor: WHITE},
  complete: {opacity: 0.5},
  shown: {flexDirection: 'row', alignItems: 'center', gap: 10},
});
