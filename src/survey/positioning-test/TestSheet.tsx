import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {radioMapSourceText} from '../../positioning/radio-map/liveRadioMap';
import {ORIENTATIONS} from '../../positioning/recordings/surveyCsv';
import {DARK_TEXT_SECONDARY, RED} from '../../ui/colorTokens';
import {ErrorText} from '../../ui/ErrorText';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import {FONT_FAMILY} from '../../ui/typography';
import {DirectionProgress, DirectionRow, StartStopButton} from '../sheets/directionParts';
import {SheetHeading, Stat} from '../sheets/sheetParts';
import {surveyStyles as styles} from '../surveyStyles';
import {ResultsCard} from './ResultsCard';
import type {TestPointRow} from './testPointRows';
import {latestErrorText, latestFloorText, readingsWarningText} from './testPointTexts';
import type {PositioningTestModel} from './usePositioningTest';

/** Takes readings at a test point, one direction after the other. */
export function TestSheet({model, row}: {model: PositioningTestModel; row: TestPointRow}) {
  const {tester, screen, completedDirections, isScanning, run, hasRadioMap} = model;
  const warningText = readingsWarningText(run.warning);
  return (
    <BottomSheet>
      {!isScanning && <SheetCloseButton onPress={tester.closeTestSheet} />}
      <ScrollView style={styles.scroller} contentContainerStyle={styles.scrolled}>
        <SheetHeading
          title={row.pointId}
          detail={`${completedDirections.length} of ${ORIENTATIONS.length} done`}
        />
        <DirectionRow
          direction={screen.direction}
          completedDirections={completedDirections}
          isDisabled={isScanning}
          onSelect={tester.chooseDirection}
        />
        <View style={styles.darkCard}>
          <DirectionProgress
            count={run.readingCount}
            unit="readings"
            direction={screen.direction}
            isScanning={isScanning}
          />
          <View style={styles.statRow}>
            <Stat value={latestErrorText(run.latestReading)} label="error now" />
            <Stat value={latestFloorText(run.latestReading)} label="floor guess" />
            <Stat value={String(run.staleScanCount)} label="stale, skipped" />
          </View>
          <ResultsCard results={model.results} />
          <ErrorText text={warningText} style={look.note} />
          {!hasRadioMap && <Text style={look.problem}>No radio map on this phone yet</Text>}
          <ErrorText text={model.refreshErrorText} style={look.problem} />
          <Text style={look.note}>{radioMapSourceText(model.floorId)}</Text>
          <StartStopButton
            what="readings"
            isScanning={isScanning}
            isDisabled={!hasRadioMap && !isScanning}
            onPress={tester.startOrStop}
          />
        </View>
      </ScrollView>
    </BottomSheet>
  );
}

const look = StyleSheet.create({
  note: {fontFamily: FONT_FAMILY, fontSize: 13, color: DARK_TEXT_SECONDARY},
  problem: {fontFamily: FONT_FAMILY, fontSize: 14, fontWeight: '600', color: RED},
});
