import {ChevronRight, ExternalLink} from 'lucide-react-native';
import type {ReactNode} from 'react';
import {ActivityIndicator, FlatList, StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {ORIENTATIONS} from '../../positioning/recordings/surveyCsv';
import {CardButton} from '../../staff/kit/CardButton';
import {TEXT_PRIMARY} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {SHEET_PADDING} from '../../ui/sheets/bottomSheetStyles';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import {FONT_FAMILY, SECONDARY_TEXT_COLOR} from '../../ui/typography';
import {SheetHeading} from '../sheets/sheetParts';
import {ICON_SIZE, ICON_STROKE_WIDTH, surveyStyles as styles} from '../surveyStyles';
import {ResultsCard} from './ResultsCard';
import type {ExportKind} from './testExports';
import type {TestPointRow} from './testPointRows';
import {floorIdLabel, metresText} from './testPointTexts';
import type {PositioningTestModel} from './usePositioningTest';
import {useTestExports} from './useTestExports';

const LIST_SHEET_TOP = 12;

/** Every test point of the floor, what was measured so far, and the way into a spreadsheet. */
export function TestPointListSheet({model}: {model: PositioningTestModel}) {
  const {tester, screen, floorId, rows, results} = model;
  const {bottom} = useSafeAreaInsets();
  const {exportingKind, share} = useTestExports(screen.level);

  const exportButton = (kind: ExportKind, label: string, isMain = false, icon?: ReactNode) => (
    <PillButton
      label={label}
      isDisabled={exportingKind !== null}
      isBusy={exportingKind === kind}
      onPress={() => share(kind)}
      style={isMain ? styles.primaryButton : styles.secondaryButton}
      frameStyle={!isMain && styles.wideButton}
    >
      {exportingKind === kind ? (
        <ActivityIndicator aria-hidden size="small" color={TEXT_PRIMARY} />
      ) : (
        <>
          {icon}
          <Text numberOfLines={1} style={isMain ? styles.primaryLabel : styles.secondaryLabel}>
            {label}
          </Text>
        </>
      )}
    </PillButton>
  );

  return (
    <BottomSheet isTall top={LIST_SHEET_TOP}>
      <SheetCloseButton onPress={() => tester.show({isListOpen: false})} />
      <View style={[look.content, {paddingBottom: SHEET_PADDING + bottom}]}>
        <SheetHeading
          title="Test points"
          detail={`${floorIdLabel(floorId)}, ${results.readingCount} readings`}
        />
        <View style={styles.darkCard}>
          <ResultsCard results={results} />
        </View>
        <FlatList
          data={rows}
          keyExtractor={({pointId}) => pointId}
          renderItem={({item}) => <PointRow row={item} onPick={tester.pickPoint} />}
          ListEmptyComponent={
            <Text style={[look.detail, look.empty]}>No test points yet. Add them in Points.</Text>
          }
          showsVerticalScrollIndicator={false}
          style={look.list}
          contentContainerStyle={look.rows}
        />
        {exportButton(
          'readings',
          'Export readings',
          true,
          <ExternalLink size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={TEXT_PRIMARY} />,
        )}
        <View style={styles.buttonRow}>
          {exportButton('raw-scans', 'Raw scans')}
          {exportButton('site-survey', 'Site Survey')}
        </View>
      </View>
    </BottomSheet>
  );
}

type RowProps = {row: TestPointRow; onPick: (pointId: string) => void};

const PointRow = ({row, onPick}: RowProps) => (
  <CardButton label={`Test point ${row.pointNumber}`} onPress={() => onPick(row.pointId)}>
    <View style={look.texts}>
      <Text style={look.number}>T{String(row.pointNumber).padStart(3, '0')}</Text>
      <Text style={look.detail}>
        {row.doneCount} of {ORIENTATIONS.length} directions
      </Text>
    </View>
    <Text style={look.error}>{metresText(row.rootMeanSquareError)}</Text>
    <ChevronRight size={ICON_SIZE} color={SECONDARY_TEXT_COLOR} />
  </CardButton>
);

const text = {fontFamily: FONT_FAMILY, color: TEXT_PRIMARY};

const look = StyleSheet.create({
  content: {flex: 1, gap: 10, paddingHorizontal: SHEET_PADDING},
  list: {flex: 1, borderRadius: 16},
  rows: {gap: 8},
  texts: {flex: 1, gap: 2},
  number: {...text, fontSize: 15, fontWeight: '700'},
  detail: {...text, fontSize: 13, color: SECONDARY_TEXT_COLOR},
  error: {...text, fontSize: 15, fontWeight: '600'},
  empty: {padding: 16, textAlign: 'center'},
});
