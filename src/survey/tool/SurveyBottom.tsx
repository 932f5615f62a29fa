import {useMemo} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {storage} from '../../base/stores';
import {PRACTICE_LEVEL} from '../../positioning/radio-map/radioMapFloor';
import {getPointReadings} from '../../positioning/recordings/surveyBatches';
import type {WifiReading} from '../../positioning/scans/wifiScan';
import {BottomCapsule} from '../controls/BottomCapsule';
import {GridControl} from '../controls/GridControl';
import {PlacementBar} from '../controls/PlacementBar';
import {type AccessPointRow, batchProgressFor, savedAccessPointRows} from '../points/surveyPoints';
import {useLiveScan} from '../scanning/useLiveScan';
import {AccessPointSheet} from '../sheets/AccessPointSheet';
import {PointSheet} from '../sheets/PointSheet';
import {ScanBar} from '../sheets/ScanBar';
import {ScanSheet} from '../sheets/ScanSheet';
import {SummarySheet} from '../sheets/SummarySheet';
import {roughDistanceMetres} from '../signalLevels';
import {CAPSULE_BOTTOM_GAP, CAPSULE_HEIGHT, SCAN_BAR_HEIGHT, STACK_GAP} from '../surveyLayout';
import {useSurveyUpload} from '../uploads/surveyUpload';
import {useSurveyExports} from './surveyExports';
import {bottomOf, surveyHint} from './surveyToolState';
import type {SurveyToolModel} from './useSurveyTool';

const SCAN_MODE_KEY = 'survey.accessPointScanMode';

type Props = {model: SurveyToolModel; lastScan: WifiReading[]};

/** What takes the lower part of the screen: one thing at a time. */
export function SurveyBottom({model, lastScan}: Props) {
  const {tool, screen, batch, points, selectedPoint, surveyedCount} = model;
  const insets = useSafeAreaInsets();
  const bottom = insets.bottom + CAPSULE_BOTTOM_GAP;
  const upload = useSurveyUpload();
  const exports = useSurveyExports(screen.level);

  const content = bottomOf(screen);
  const isListOpen = screen.accessPointSheet === 'live';
  const scanControl = useScanControl(isListOpen && !batch.isScanning);

  const scan = selectedPoint && {
    orientation: screen.orientation,
    isScanning: batch.isScanning,
    progress: batchProgressFor(
      batch.lastBatch,
      selectedPoint.pointId,
      screen.orientation,
      selectedPoint.completedOrientations.includes(screen.orientation),
    ),
    onStartStop: tool.startOrStop,
  };
  const scanBar = scan && (
    <ScanBar
      bottom={bottom}
      pointNumber={selectedPoint.pointNumber}
      scanCount={scan.progress.scanCount}
      onExpand={tool.expandScanSheet}
      {...scan}
    />
  );

  if (isListOpen) {
    const hasBar = content === 'live-list-and-scan-bar';
    return (
      <>
        <AccessPointSheet
          title="Access points"
          detail={`${lastScan.length} in the last scan`}
          rows={liveRows(lastScan)}
          bottom={hasBar ? bottom + SCAN_BAR_HEIGHT + STACK_GAP : 0}
          scanControl={scanControl}
          onClose={() => tool.show({accessPointSheet: 'none'})}
        />
        {hasBar && scanBar}
      </>
    );
  }
  if (selectedPoint && scan) {
    if (content === 'scan-bar') return scanBar;
    if (content === 'scan') {
      return (
        <ScanSheet
          {...scan}
          point={selectedPoint}
          onSelectOrientation={tool.chooseOrientation}
          onDelete={() => tool.show({question: 'delete'})}
          onClose={tool.closeScanSheet}
        />
      );
    }
    return <SavedPoint model={model} pointId={selectedPoint.pointId} />;
  }
  if (content === 'summary') {
    return (
      <SummarySheet
        floorLabel={screen.level === PRACTICE_LEVEL ? 'Practice floor' : `Floor ${screen.level}`}
        surveyedCount={surveyedCount}
        pointCount={points.length}
        batchCount={model.session.batchCount}
        rowCount={model.session.rowCount}
        uploadLabel={
          screen.level === PRACTICE_LEVEL ? null : upload.labelFor(model.details.floorId)
        }
        isUploading={upload.isUploading}
        isExporting={exports.isExporting}
        onExport={exports.exportCsv}
        onExportPoints={exports.exportPoints}
        onUpload={() => upload.upload(model.details.floorId)}
        onClear={() => tool.show({question: 'clear'})}
        onClose={() => tool.show({isSummaryOpen: false})}
      />
    );
  }
  return (
    <>
      {screen.isGridShown && (
        <GridControl
          spacingMetres={screen.spacingMetres}
          coveredPercentage={model.grid.coveredPercentage}
          bottom={bottom + CAPSULE_HEIGHT + STACK_GAP}
          onChange={spacingMetres => tool.show({spacingMetres})}
        />
      )}
      {content === 'capsule' && (
        <BottomCapsule
          hint={screen.mode === 'survey' ? surveyHint(screen, points.length) : null}
          doneCount={surveyedCount}
          detail={`of ${points.length} points`}
          bottom={bottom}
          openLabel="Open survey summary"
          onOpen={() => tool.show({isSummaryOpen: true, isLegendOpen: false})}
        />
      )}
      <PlacementBar
        newPointCount={screen.newSpots.length}
        bottom={bottom}
        onAdd={() => tool.show({question: 'add'})}
        onDiscard={() => tool.show({newSpots: []})}
      />
    </>
  );
}

/** The selected point in coverage mode, or the list of what was heard there. */
function SavedPoint({model, pointId}: {model: SurveyToolModel; pointId: string}) {
  const {tool, screen, selectedPoint} = model;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each revision has another survey stored
  const {rows, readings} = useMemo(
    () => ({rows: savedAccessPointRows(pointId), readings: getPointReadings(pointId)}),
    [pointId, screen.revision],
  );
  if (!selectedPoint) return null;
  if (screen.accessPointSheet === 'point') {
    return (
      <AccessPointSheet
        title={pointId}
        detail={`${rows.length} access points, mean over ${readings.scanCount} scans`}
        rows={rows}
        onClose={() => tool.show({accessPointSheet: 'none'})}
      />
    );
  }
  return (
    <PointSheet
      point={selectedPoint}
      accessPointCount={rows.length}
      surveyedBy={readings.surveyedBy}
      onRescan={tool.rescanPoint}
      onDelete={() => tool.show({question: 'delete'})}
      onOpenAccessPoints={() => tool.show({accessPointSheet: 'point'})}
      onClose={tool.closePointSheet}
    />
  );
}

function useScanControl(isListFree: boolean) {
  const [savedMode, saveMode] = storage.useString(SCAN_MODE_KEY);
  const mode = savedMode === 'manual' ? ('manual' as const) : ('auto' as const);
  const {isScanningNow, scanNow} = useLiveScan(isListFree && mode === 'auto');
  return {mode, isScanning: isScanningNow, onChangeMode: saveMode, onScanNow: scanNow};
}

const liveRows = (readings: WifiReading[]): AccessPointRow[] =>
  [...readings]
    .sort((a, b) => b.rssi - a.rssi)
    .map(({ssid, bssid, frequency, rssi}) => ({
      ssid: ssid || null,
      bssid,
      frequency,
      rssi,
      detail: `~${roughDistanceMetres(rssi).toFixed(1)} m`,
    }));
