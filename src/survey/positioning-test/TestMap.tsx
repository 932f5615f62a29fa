/*
 * Draws the positioning test's map and passes its touches to `tester`. Saved rows and screen state
 * are turned into GeoJSON here, memoized so that a redraw for another reason doesn't hand the map
 * new data. The reading chosen by `readingOnMap` feeds both the accuracy halo and the estimate
 * layers, so they show the same result.
 */
import {useMemo} from 'react';
import type {Position} from '../../building/geometry';
import {roomLabelPoints} from '../../building/roomLabels';
import {CampusMap} from '../../map/scene/CampusMap';
import {TOP_DOWN_2D_CAMERA} from '../../map/scene/cameras';
import {useUserHalo} from '../../map/scene/user/UserAccuracyHalo';
import {useMapSettings} from '../../map/settings/mapSettings';
import {positionDisplay} from '../../map/settings/positionDisplay';
import {DraggablePoint} from '../map/DraggablePoint';
import {SurveyedFloor} from '../map/SurveyedFloor';
import {
  NewPointLayers,
  PointPlacementLayer,
  RoomNameLayer,
  SurveyGridLayers,
} from '../map/SurveyMapLayers';
import {surveyGrid} from '../surveyGrid';
import {COMPASS_POSITION} from '../surveyLayout';
import {readingOnMap} from './positioningTestState';
import {EstimateLayers, TestPointLayers} from './TestMapLayers';
import {estimateFeatures, surveyDotFeatures, testPointFeatures} from './testPointRows';
import type {PositioningTestModel} from './usePositioningTest';

/** Where no estimate is, no halo is drawn. */
const NOWHERE: Position = [0, 0];

type Props = {model: PositioningTestModel; onReady: () => void};

/** The floor from above, with its test points and where the latest reading placed the phone. */
export function TestMap({model, onReady}: Props) {
  // `run` holds what the current test has brought, `rows` the saved points; which of them supplies
  // the shown reading depends on the mode.
  const {tester, screen, floor, floorId, rows, selectedRow, run, read} = model;
  const {mode, level, isPlacing, pendingMove, selectedPointId} = screen;
  // There may be no reading, or one without an estimated place. The loose comparison with null
  // below covers both, and then the halo is switched off and gets `NOWHERE` as its position.
  const reading = readingOnMap(mode, rows, run);
  const display = useDotDisplay();
  const halo = useUserHalo(
    display.isHaloShown && reading?.estimatedAt != null,
    display.isHaloClipped,
    reading?.estimatedAt ?? NOWHERE,
    level,
    reading?.accuracyMetres ?? null,
  );
  // Hooks are called inside this JSX, which works only because those elements are rendered every
  // time. A `useMemo` moved into one of the conditional children would change the number of hooks
  // between renders, which React forbids. A pending move takes the place of the saved coordinates,
  // so a dropped point stays where it was let go until the move is settled.
  return (
    <CampusMap
      ref={model.camera}
      initialCamera={TOP_DOWN_2D_CAMERA}
      compass={COMPASS_POSITION}
      isFlat
      onPress={tester.pressMap}
      onLongPress={([longitude, latitude]) => tester.holdMap([longitude, latitude])}
      onFullyRendered={onReady}
    >
      <SurveyedFloor floor={floor} userHalo={halo} onTap={tester.pressMap} />
      {screen.isGridShown && <Grid model={model} />}
      <RoomNameLayer labelPoints={useMemo(() => roomLabelPoints(floor.data), [floor])} />
      {isPlacing && (
        <PointPlacementLayer floorBase={floor.floorBase} onTapFloor={tester.pressFloor} />
      )}
      <TestPointLayers
        // biome-ignore lint/correctness/useExhaustiveDependencies: there are none before it is read
        surveyDots={useMemo(() => surveyDotFeatures(floorId), [floorId, read.isSurveyRead])}
        testPoints={useMemo(
          () => testPointFeatures(rows, selectedPointId),
          [rows, selectedPointId],
        )}
        onTapPoint={tester.pressPoint}
      />
      {isPlacing && <NewPointLayers spots={screen.newSpots} onTapNewPoint={tester.pressNewSpot} />}
      <EstimateLayers
        features={useMemo(() => estimateFeatures(reading), [reading])}
        dotScreenPixels={display.dotScreenPixels}
        dotDiameterMetres={display.dotDiameterMetres}
      />
      {mode === 'points' && selectedRow && (
        <DraggablePoint
          // Made anew, it stands where the state says, wherever it was dropped.
          key={`${selectedRow.pointId} ${screen.revision} ${pendingMove !== null}`}
          pointId={selectedRow.pointId}
          pointNumber={selectedRow.pointNumber}
          coordinates={pendingMove?.coordinates ?? selectedRow.coordinates}
          onMove={tester.dropPoint}
        />
      )}
    </CampusMap>
  );
}

/**
 * A component of its own, so that its `useMemo` runs only while the grid is shown without breaking
 * the order of hooks in `TestMap`.
 */
function Grid({model: {floor, screen}}: {model: PositioningTestModel}) {
  const {spacingMetres} = screen;
  // The cells are worked out again only for another floor or spacing. The empty list means that no
  // points are passed in.
  const {cells} = useMemo(() => surveyGrid(floor, spacingMetres, []), [floor, spacingMetres]);
  return <SurveyGridLayers cells={cells} />;
}

/**
 * Takes the dot's look from the user's map settings, so the estimate is drawn in the size chosen
 * there.
 */
function useDotDisplay() {
  const {dotStyle, mapMatchingMode, dotSize, dotScreenSize, dotMapSize} = useMapSettings();
  return positionDisplay(dotStyle, mapMatchingMode, false, dotSize, dotScreenSize, dotMapSize);
}
