import {CampusMap} from '../../map/scene/CampusMap';
import {TOP_DOWN_2D_CAMERA} from '../../map/scene/cameras';
import {DraggablePoint} from '../map/DraggablePoint';
import {SurveyedFloor} from '../map/SurveyedFloor';
import {
  DeadZoneLayers,
  EstimatedCoverageLayers,
  NewPointLayers,
  PointPlacementLayer,
  PublishedPointLayers,
  RoomNameLayer,
  SurveyGridLayers,
  SurveyPointLayers,
  UploadedPointLayers,
} from '../map/SurveyMapLayers';
import {COMPASS_POSITION} from '../surveyLayout';
import type {useOtherPhones} from '../uploads/useOtherPhones';
import type {SurveyToolModel} from './useSurveyTool';

type Props = {
  model: SurveyToolModel;
  otherPhones: ReturnType<typeof useOtherPhones>;
  isColourful: boolean;
  onReady: () => void;
};

/** The floor that is surveyed, from above. */
export function SurveyMap({model, otherPhones, isColourful, onReady}: Props) {
  const {tool, screen, batch, floor, grid, features, selectedPoint, focus} = model;
  const {mode, isGridShown, isPlacing, pendingMove} = screen;
  const isCoverage = mode === 'coverage';
  const isMovable = !isCoverage && !batch.isScanning;
  return (
    <CampusMap
      ref={model.camera}
      initialCamera={{
        ...TOP_DOWN_2D_CAMERA,
        centerCoordinate: focus ?? TOP_DOWN_2D_CAMERA.centerCoordinate,
      }}
      compass={COMPASS_POSITION}
      isFlat
      onPress={tool.pressMap}
      onLongPress={([longitude, latitude]) => tool.holdMap([longitude, latitude])}
      onFullyRendered={onReady}
    >
      <SurveyedFloor floor={floor} onTap={tool.pressMap} />
      {isCoverage && <EstimatedCoverageLayers cells={grid.cells} isColourful={isColourful} />}
      {isGridShown && <SurveyGridLayers cells={grid.cells} />}
      <RoomNameLayer labelPoints={features.roomNames} />
      {isPlacing && (
        <PointPlacementLayer floorBase={floor.floorBase} onTapFloor={tool.pressFloor} />
      )}
      {isCoverage && <PublishedPointLayers features={features.published} />}
      <UploadedPointLayers features={otherPhones.features} onTapPoint={otherPhones.pressRing} />
      <SurveyPointLayers
        features={features.points}
        mode={mode}
        isColourful={isColourful}
        onTapPoint={tool.pressPoint}
      />
      {isCoverage && <DeadZoneLayers features={features.deadZones} />}
      {isPlacing && <NewPointLayers spots={screen.newSpots} onTapNewPoint={tool.pressNewSpot} />}
      {isMovable && selectedPoint && (
        <DraggablePoint
          // Made anew, it stands where the state says, wherever it was dropped.
          key={`${selectedPoint.pointId} ${screen.revision} ${pendingMove !== null}`}
          pointId={selectedPoint.pointId}
          pointNumber={selectedPoint.pointNumber}
          coordinates={pendingMove?.coordinates ?? selectedPoint.coordinates}
          onMove={tool.dropPoint}
        />
      )}
    </CampusMap>
  );
}
