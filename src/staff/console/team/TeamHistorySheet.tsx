import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, SURFACE} from '../../../ui/colorTokens';
import {DIVIDER} from '../../../ui/divider';
import {EmptyStateMessage} from '../../../ui/EmptyStateMessage';
import {AssigningRespondents} from '../../../ui/illustrations/AssigningRespondents';
import {adminScreenStyles} from '../../kit/adminScreenStyles';
import {ListSheet} from '../../kit/ListSheet';
import {ListSpinner} from '../../kit/ListSpinner';
import {LoadError} from '../../kit/LoadError';
import {HISTORY_EMPTY_TEXT, historySheetState, type TeamHistoryRow} from './teamHistory';

const ILLUSTRATION_HEIGHT = 130;

type ContentProps = {
  rows: readonly TeamHistoryRow[];
  isLoading: boolean;
  errorText: string;
  onRetry: () => void;
};

type Props = ContentProps & {visible: boolean; onClose: () => void};

/** Who was invited, who came, and whose role changed. */
export const TeamHistorySheet = ({visible, onClose, ...content}: Props) => (
  <ListSheet visible={visible} title="Team history" onClose={onClose}>
    <HistoryContent {...content} />
  </ListSheet>
);

function HistoryContent({rows, isLoading, errorText, onRetry}: ContentProps) {
  switch (historySheetState(isLoading, errorText, rows.length)) {
    case 'loading':
      return <ListSpinner />;
    case 'error':
      return <LoadError text={errorText} onRetry={onRetry} />;
    case 'empty':
      return (
        <EmptyStateMessage
          illustration={
            <AssigningRespondents height={ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />
          }
          title={HISTORY_EMPTY_TEXT}
        />
      );
    case 'list':
      return (
        <ScrollView showsVerticalScrollIndicator={false} style={styles.list}>
          {rows.map(({key, title, detail, time}, index) => (
            <View key={key} accessible style={[styles.row, index > 0 && DIVIDER]}>
              <Text style={adminScreenStyles.cardTitle}>{title}</Text>
              {detail !== '' && <Text style={adminScreenStyles.cardDetail}>{detail}</Text>}
              <Text style={adminScreenStyles.cardDetail}>{time}</Text>
            </View>
          ))}
        </ScrollView>
      );
  }
}

const styles = StyleSheet.create({
  list: {flexGrow: 0, flexShrink: 1, borderRadius: 16, backgroundColor: SURFACE},
  row: {gap: 2, paddingVertical: 12, paddingHorizontal: 16},
});
